/** Terms of the prepaid wallet. */
export const PZWalletTermsAndCondition =
  process.env.MAVRO_WALLET_TERMS ?? 'https://www.mavro.example/terms/wallet';

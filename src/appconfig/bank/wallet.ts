/** The terms of the prepaid wallet. */
export const PZWalletTermsAndCondition =
  process.env.MAVRO_WALLET_TERMS || 'https://www.mavro.example/terms/wallet';

/** The least that a wallet card can be topped up with, in rupees. */
export const smallestTopUp = 100;

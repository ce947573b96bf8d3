/** Keys and key parts. Everybody who has the app can read them in it, so none may protect anything else. */
export const keys = {
  /** The last 10 characters of the key that protects PINs and OTPs. The middleware has the same for all versions of the app. */
  pinKeySuffix: process.env.MAVRO_PIN_KEY_SUFFIX || '7k9Bm2Tq8P',
  /** The key for PINs and OTPs of customers whose ID has less than 6 characters: 16 bytes as Base64, as in the middleware. */
  pinFallbackKey: process.env.MAVRO_PIN_FALLBACK_KEY || 'mK4pX9vB2tLq7WzR3yNc8d==',
  /** Any 16 characters, to protect customer IDs on phones. Keep them in all later releases, or phones forget their users. */
  userStoreKey: process.env.MAVRO_USER_STORE_KEY || 'Vd8sQ2mLx5Rt9WkC',
  /** The app's ID at the bank's card service, if it needs one. */
  cardServiceId: process.env.MAVRO_CARD_SERVICE_ID || '',
  /** The app's password at the bank's card service. */
  cardServicePassword: process.env.MAVRO_CARD_SERVICE_PASSWORD || 'mavro-desk',
  /** The `id` that the container's databases expect. */
  databaseAccess: process.env.MAVRO_DATABASE_ID || 'QMR41T',
};

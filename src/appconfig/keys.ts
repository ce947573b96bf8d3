/**
 * Keys and key parts. A build for a bank sets its own in the environment. The bank's middleware holds the same
 * PIN keys; the phone's own key must stay the same for as long as phones keep users under it.
 */
export const keys = {
  /** Follows the customer's own part in the key that protects PINs and OTPs. 10 characters. */
  pinKeySuffix: process.env.MAVRO_PIN_KEY_SUFFIX || '7k9Bm2Tq8P',
  /** Protects them for customers whose id is too short to have a part. 16 bytes as Base64. */
  pinFallbackKey: process.env.MAVRO_PIN_FALLBACK_KEY || 'mK4pX9vB2tLq7WzR3yNc8d==',
  /** Protects the customer ids that the phone keeps. 16 characters. */
  userStoreKey: process.env.MAVRO_USER_STORE_KEY || 'Vd8sQ2mLx5Rt9WkC',
  /** What the app is known by at the bank's card service, and its password there. */
  cardServiceId: process.env.MAVRO_CARD_SERVICE_ID || '',
  cardServicePassword: process.env.MAVRO_CARD_SERVICE_PASSWORD || 'mavro-desk',
  /** Opens the phone's databases. */
  databaseAccess: process.env.MAVRO_DATABASE_ID || 'QMR41T',
};

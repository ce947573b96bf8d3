/** Keys and key parts. Everybody who has the app can read them in it, so none may protect anything else. */
export const keys = {
  /** The end of the key that protects PINs and OTPs: 10 characters. The middleware has one for all versions of the app. */
  pinKeySuffix: process.env.MAVRO_PIN_KEY_SUFFIX || '7k9Bm2Tq8P',
  /** Protects the PINs and OTPs of customers with a very short ID: 16 bytes as Base64, also in the middleware. */
  pinFallbackKey: process.env.MAVRO_PIN_FALLBACK_KEY || 'mK4pX9vB2tLq7WzR3yNc8d==',
  /** Protects customer IDs on the phone: 16 characters. Never change it: phones would forget all their users. */
  userStoreKey: process.env.MAVRO_USER_STORE_KEY || 'Vd8sQ2mLx5Rt9WkC',
  /** The app's ID at the bank's card service, if it needs one. */
  cardServiceId: process.env.MAVRO_CARD_SERVICE_ID || '',
  /** The app's password at the bank's card service. */
  cardServicePassword: process.env.MAVRO_CARD_SERVICE_PASSWORD || 'mavro-desk',
  /** The `id` that the container's databases expect. */
  databaseAccess: process.env.MAVRO_DATABASE_ID || 'QMR41T',
};

/** Given to the card service for customers without an e-mail address. */
export const cardServiceEmail = process.env.MAVRO_CARD_SERVICE_EMAIL ?? 'cards@mavro.example';

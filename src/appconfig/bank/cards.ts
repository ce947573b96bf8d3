/** The e-mail address that the card service gets for customers who have none. */
export const cardServiceEmail = process.env.MAVRO_CARD_SERVICE_EMAIL || 'cards@mavro.example';

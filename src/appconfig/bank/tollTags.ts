/** The terms of the bank's FASTags. */
export const tagTerms = process.env.MAVRO_FASTAG_TERMS || 'https://www.mavro.example/terms/fastag';

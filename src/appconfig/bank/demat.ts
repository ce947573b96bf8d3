/** The terms of demat accounts. */
export const dematTerms = process.env.MAVRO_DEMAT_TERMS || 'https://www.mavro.example/terms/demat';

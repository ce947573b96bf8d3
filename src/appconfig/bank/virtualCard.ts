/** The terms of virtual debit cards. */
export const termsPage =
  process.env.MAVRO_VIRTUAL_CARD_TERMS_PAGE || 'https://www.mavro.example/terms/virtual-card';

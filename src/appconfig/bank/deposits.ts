/** Terms of the deposits, by kind. */
export const depositTerms = {
  term: process.env.MAVRO_TERM_DEPOSIT_TERMS ?? 'https://www.mavro.example/terms/term-deposits',
  recurring:
    process.env.MAVRO_RECURRING_DEPOSIT_TERMS ?? 'https://www.mavro.example/terms/recurring-deposits',
  combined: process.env.MAVRO_COMBINED_DEPOSIT_TERMS ?? 'https://www.mavro.example/terms/twin-harvest',
};

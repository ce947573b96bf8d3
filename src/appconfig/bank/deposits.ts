export const depositTerms = {
  /** The terms of term deposits. */
  term: process.env.MAVRO_TERM_DEPOSIT_TERMS || 'https://www.mavro.example/terms/term-deposits',
  /** The terms of recurring deposits. */
  recurring:
    process.env.MAVRO_RECURRING_DEPOSIT_TERMS || 'https://www.mavro.example/terms/recurring-deposits',
  /** The terms of Twin Harvest deposits, whose maturity amount the customer chooses. */
  combined: process.env.MAVRO_COMBINED_DEPOSIT_TERMS || 'https://www.mavro.example/terms/twin-harvest',
};

/** The government's insurances that the bank sells, by the bank's codes. */
export const socialSchemes = {
  PMJJBY: {
    name: 'Pradhan Mantri Jeevan Jyoti Bima Yojana (PMJJBY)',
    detail: 'Pays if you die, whatever the cause',
  },
  PMSBY: { name: 'Pradhan Mantri Suraksha Bima Yojana (PMSBY)', detail: 'Pays after an accident' },
};

export type SchemeCode = keyof typeof socialSchemes;

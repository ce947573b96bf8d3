/** The government's insurances that the bank sells, by the bank's codes. */
export const socialSchemes = {
  PMJJBY: {
    name: 'Pradhan Mantri Jeevan Jyoti Bima Yojana (PMJJBY)',
    detail: 'Life cover: money for your family',
  },
  PMSBY: {
    name: 'Pradhan Mantri Suraksha Bima Yojana (PMSBY)',
    detail: 'Pays you or your family after an accident',
  },
};

export type SchemeCode = keyof typeof socialSchemes;

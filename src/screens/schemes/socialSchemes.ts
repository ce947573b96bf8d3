/** The government's insurances that the bank sells, by the bank's codes. */
export const socialSchemes = {
  PMJJBY: {
    name: 'Pradhan Mantri Jeevan Jyoti Bima Yojana (PMJJBY)',
    detail: 'Life cover: pays your family if you die',
  },
  PMSBY: {
    name: 'Pradhan Mantri Suraksha Bima Yojana (PMSBY)',
    detail: 'Accident cover: pays you or your family after one',
  },
};

export type SchemeCode = keyof typeof socialSchemes;

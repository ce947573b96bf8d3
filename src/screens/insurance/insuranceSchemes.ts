/** The schemes that customers can enquire about, by the code of the enquiry. `Option` is the code to join. */
export const schemes: Record<string, { name: string; Option: string }> = {
  1: { name: 'Pradhan Mantri Jeevan Jyoti Bima Yojana (PMJJBY)', Option: '12' },
  2: { name: 'Pradhan Mantri Suraksha Bima Yojana (PMSBY)', Option: '13' },
  3: { name: 'Atal Pension Yojana (APY)', Option: '14' },
};

export const social = 'Social Security Scheme';
export const types = [social, 'Life Insurance', 'General Insurance'];

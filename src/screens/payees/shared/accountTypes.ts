/**
 * Pairs each code for a type of account with its label, for choices and for rows that show a
 * payee.
 */
export const accountTypes = [
  { val: 'SB', desc: 'Savings' },
  { val: 'CA', desc: 'Current' },
  { val: 'LN', desc: 'Loan' },
  { val: 'OD', desc: 'Overdraft' },
  { val: 'CC', desc: 'Cash Credit' },
  { val: 'NRE', desc: 'NRE' },
  { val: 'NRO', desc: 'NRO' },
  { val: 'NONE', desc: 'Others' },
  { val: 'CTC', desc: 'Card To Card' },
];

/** Kinds of accounts that a payee can have. Cards are paid by their number, which no form here takes. */
export const accountTypes = [
  { val: 'SB', desc: 'Savings', isOffered: true },
  { val: 'CA', desc: 'Current', isOffered: true },
  { val: 'LN', desc: 'Loan', isOffered: true },
  { val: 'OD', desc: 'Overdraft', isOffered: true },
  { val: 'CC', desc: 'Cash Credit', isOffered: true },
  { val: 'NRE', desc: 'NRE', isOffered: true },
  { val: 'NRO', desc: 'NRO', isOffered: true },
  { val: 'NONE', desc: 'Others', isOffered: true },
  { val: 'CTC', desc: 'Card To Card', isOffered: false },
];

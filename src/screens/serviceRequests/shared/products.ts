/** Products that customers can apply for, by the bank's number. */
export const products = [
  { val: '0', desc: 'DEMAT Account' },
  { val: '1', desc: 'Credit Card' },
  { val: '3', desc: 'Locker Facility' },
  { val: '2', desc: 'Insurance Policy' },
  { val: '4', desc: 'Personal Loan' },
  { val: '5', desc: 'Vehicle Loan' },
];

/** Needs one of the customer's accounts. */
export const demat = '0';
/** Needs a branch. */
export const locker = '3';

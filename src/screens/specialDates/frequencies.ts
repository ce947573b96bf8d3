/** How often a date recurs, with the bank's codes. */
export const frequencies = [
  { val: '12', desc: 'Monthly' },
  { val: '3', desc: 'Quarterly' },
  { val: '6', desc: 'Half yearly ' },
  { val: '1', desc: 'Yearly' },
];

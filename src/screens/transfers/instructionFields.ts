import type { TermFieldIds } from './shared/instructions.ts';

/** The form in which the customer changes an instruction. */
export const changeFields: TermFieldIds = {
  amount: 'edit_Amount',
  message: 'edit_Remarks',
  frequency: 'edit_Frequency',
  firstexecdate: 'edit_first_ex_date',
  expirydate: 'edit_expiry',
};

/** The form for a new one. */
export const additionFields: TermFieldIds = {
  amount: 'Amount',
  message: 'Remarks',
  frequency: 'Frequency',
  firstexecdate: 'first_ex_date',
  expirydate: 'expiry',
};

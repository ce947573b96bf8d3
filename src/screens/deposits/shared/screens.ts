import type { LoanAccounts } from '../../../bank/depositLoans.ts';
import type { AccountPairs, Closures } from '../../../bank/depositServices.ts';
import type { CombinedParameters, RecurringParameters, TermParameters } from '../../../bank/deposits.ts';
import type { DepositNominee, NomineeRecord } from '../../../bank/nominees.ts';
import type { Assessee, TaxYears } from '../../../bank/tax.ts';
import { screenOnlyWith, screenWith } from '../../../shell/navigation/given.ts';

/* What the deposit screens are opened with: what the bank answers to the tap that leads there. */

export const termDeposit = screenOnlyWith<TermParameters>('OpenFD');
export const recurringDeposit = screenOnlyWith<RecurringParameters>('OpenRD');
export const combinedDeposit = screenOnlyWith<CombinedParameters>('TwinHarvest');

/** `tapped` is the number of the deposit that the customer wants to close, if they have tapped one. */
export type Closing = Closures & { tapped: string };
export const closing = {
  FD: screenWith<Closing>('FD_Redemption'),
  RD: screenWith<Closing>('RD_Redemption'),
};

export const flexiTopUp = screenWith<AccountPairs>('RD_FlexTopup');
export const advancePayment = screenWith<AccountPairs>('RD_AdvancePayment');

export const newLoan = screenWith<LoanAccounts>('OpenDepositLoan');
export const loanRepayment = screenWith<LoanAccounts>('RepaymentDepositLoan');
export const loanClosure = screenWith<LoanAccounts>('PreClosureDepositLoan');

/** Opened with the nominee whom the customer wants to change, or without one to add them. */
export const nomineeForm = screenOnlyWith<{ deposit: DepositNominee; known?: NomineeRecord }>(
  'Nominee_Updation',
);

export const taxForm = screenWith<Assessee>('Form15GH');
export const taxInquiry = screenWith<TaxYears>('TDS_Inquiry');

import type { AccountRecord } from '../../../bank/accounts.ts';
import type { LoanPaymentTerms } from '../../../bank/loans.ts';
import { screenOnlyWith, screenWith } from '../../../shell/navigation/given.ts';

/** Opened with what the bank offers, and the loan that the customer has tapped, if any. */
export const loanPayment = screenWith<Partial<LoanPaymentTerms> & { tappedLoan?: string }>('LoanPayment');

export const loanStatement = screenOnlyWith<AccountRecord>('LoanStatement');

export const loanSchedule = screenOnlyWith<AccountRecord>('LoanSchedule');

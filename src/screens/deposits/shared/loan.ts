import type { AccountRecord } from '../../../bank/accounts.ts';
import type { Outcome } from '../../../kit/authorise/outcome.ts';
import { checkTerms } from '../../../kit/field/values.ts';
import { type FormField, ifAny } from '../../../kit/rules/rules.ts';
import type { WayOut } from '../../../kit/views/wayOut.ts';
import type { AccountFilter } from '../../../shell/accounts/debit.ts';

/** Deposits that can be pledged, and loans against them. */
export const pledged: AccountFilter = { kinds: ['SB', 'CA', 'OD', 'TD', 'FD'] };
/** Accounts that can receive or pay the money. */
export const payable: AccountFilter = { kinds: ['SB', 'CA', 'OD'], debit: true };

/** Loans to choose from. */
export const owing = (loans: AccountRecord[] = []) => ({
  ...pledged,
  records: loans.map((loan) => ({ ...loan, isOwed: true as const })),
});

export const exit: WayOut = { screen: 'DepositLoanMenu' };

export const agreeToLoanTerms = (): boolean => checkTerms('terms');

/** How an order for any loan is sent and answered. */
export const loanRules = {
  kind: 'money' as const,
  result: ({ verdict, reason }: Outcome) => (verdict === 'failure' ? { reason: reason || '-' } : {}),
};

/** The optional remarks. `text` is for what the bank's systems refuse. */
export const loanRemarks = (text: string): FormField => ['remarks', ifAny(QzrPattern.alphaNumeric, text)];

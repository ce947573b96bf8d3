import type { AccountKind } from '../../bank/accounts.ts';

/** The lists of the page with all accounts, each with the node of its records. */
export const accountLists: { node: string; kind: AccountKind; title: string }[] = [
  { node: 'SAAccounts', kind: 'SB', title: 'Savings accounts' },
  { node: 'CAAccounts', kind: 'CA', title: 'Current accounts' },
  { node: 'ODAccounts', kind: 'OD', title: 'Overdrafts' },
  { node: 'CCAccounts', kind: 'CC', title: 'Cash credit' },
  { node: 'TDAccounts', kind: 'TD', title: 'Fixed deposits' },
  { node: 'RDAccounts', kind: 'RD', title: 'Recurring deposits' },
  { node: 'LoanAccounts', kind: 'LN', title: 'Loans' },
];

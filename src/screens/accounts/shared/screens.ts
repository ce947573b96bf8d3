import type { AccountKind, AccountRecord } from '../../../bank/accounts.ts';
import type { CertificateYears } from '../../../bank/certificates.ts';
import type { PaperStatements } from '../../../bank/paperStatements.ts';
import type { DepositReceipt, Direction } from '../../../bank/statements.ts';
import { type ScreenOnlyWith, screenOnlyWith, screenWith } from '../../../shell/navigation/given.ts';

/** The accounts screen shows one group at a time. */
export type AccountGroup = 'Current/Savings Accounts' | 'Fixed Deposits' | 'Recurring Deposits' | 'Loans';

/** The accounts that the customer looks at. */
export interface ShownAccounts {
  group: AccountGroup;
  currency: string;
  /** The number of the selected account. */
  chosen?: string;
  /** Of the fixed deposits. */
  receipts?: DepositReceipt[];
}
export const ownAccounts = screenWith<ShownAccounts>('MyAccounts');
export const statementForm = screenWith<ShownAccounts>('Epassbook');

/** The account and period of a statement. Its days are written as the bank reads them, "05-Sep-2026". */
export interface StatementOrder {
  accNo: string;
  fromDate: string;
  toDate: string;
}
export interface ShownStatement extends StatementOrder {
  direction: Direction;
}
export const statement = screenOnlyWith<ShownStatement>('EpassbookView');

/* The pages about a single account. */
const savings = screenOnlyWith<AccountRecord>('SavingAccDetails');
export const accountDetails: Record<AccountKind, ScreenOnlyWith<AccountRecord>> = {
  SB: savings,
  CA: savings,
  OD: savings,
  CC: savings,
  OT: savings,
  RD: screenOnlyWith('RDDepositAccountDetails'),
  TD: screenOnlyWith('TermDepositAccountDetails'),
  LN: screenOnlyWith('LoanAccountDetails'),
};
export const remittanceLimit = screenOnlyWith<AccountRecord>('CashRemitLimit');
export const unclearedFunds = screenOnlyWith<AccountRecord>('UnclearedFundBreakup');
export const latestEntries = screenOnlyWith<AccountRecord>('MiniStatement');

export const interestCertificate = screenOnlyWith<CertificateYears>('Interest_Certificate');

export const endOfPaper = screenWith<PaperStatements>('PhysicalStatmentDeregister');

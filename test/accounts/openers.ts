/*
 * Supplies, by screen name, the data that a screen is opened with.
 */
import type { Openers } from '../areas.ts';

/**
 * Wrapped in a function, so that the account list is read when a screen opens and not when the
 * module loads.
 */
const account = () => Qzr.AccountList[0];

export const openers: Openers = {
  ...Object.fromEntries(
    [
      'SavingAccDetails',
      'RDDepositAccountDetails',
      'TermDepositAccountDetails',
      'LoanAccountDetails',
      'CashRemitLimit',
      'UnclearedFundBreakup',
      'MiniStatement',
    ].map((screen) => [screen, account]),
  ),
  EpassbookView: () => ({
    accNo: Qzr.AccountList[0].Accountno,
    fromDate: '01-Sep-2026',
    toDate: '30-Sep-2026',
    direction: 'Both',
  }),
  Interest_Certificate: () => ({ response: [], paramvalue: 'Y', FromDate: '', ToDate: '' }),
};

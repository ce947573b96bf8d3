import type { Openers } from '../areas.ts';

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
      'LoanStatement',
      'LoanSchedule',
    ].map((screen) => [screen, account]),
  ),
  EpassbookView: () => ({ accNo: '', fromDate: '', toDate: '', direction: 'Both' }),
  Interest_Certificate: () => ({ response: [], paramvalue: 'Y', FromDate: '', ToDate: '' }),
};

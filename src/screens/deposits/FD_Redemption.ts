import { checkTermClosure, closeTermDeposit } from '../../bank/depositServices.ts';
import { money } from '../../shell/amounts/amountTexts.ts';
import { closureScreen } from './shared/closure.ts';

export const {
  proceed,
  leave,
  backPressed,
  chooseReason,
  shown: FD_Redemption_Shown,
} = closureScreen({
  depositType: 'FD',
  check: checkTermClosure,
  close: closeTermDeposit,
  kinds: ['SB', 'CA', 'OD', 'TD', 'FD'],
  titles: { success: 'Deposit closed' },
  refused: 'leave',
  rows: ({ netRedemptioNAmouNt }, { BalanceAvail, CurrencyCode }) => [
    ['Closure', 'Full'],
    ['Balance before closing', money(BalanceAvail, CurrencyCode)],
    ['You will receive after any penalty', money(netRedemptioNAmouNt, CurrencyCode), { total: true }],
  ],
});

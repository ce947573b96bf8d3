import { checkRecurringClosure, closeRecurringDeposit } from '../../bank/depositServices.ts';
import { closureScreen, paid } from './shared/closure.ts';

export const {
  proceed,
  leave,
  backPressed,
  chooseReason,
  shown: RD_Redemption_Shown,
} = closureScreen({
  depositType: 'RD',
  check: checkRecurringClosure,
  close: closeRecurringDeposit,
  kinds: ['SB', 'CA', 'OD', 'RD'],
  member: 'Closure',
  order: ({ feedback, remarks, Amount }) => ({ Amount, feedback, remarks }),
  titles: { success: 'RD Closed Successfully', failure: 'RD Closure Failed' },
  refused: 'result',
  rows: ({ availableBalance, closingBalance, creditInterestAmount }) => [
    ['Available balance', paid(availableBalance)],
    ['Interest', paid(creditInterestAmount)],
    ['You will receive after any penalty', paid(closingBalance), { total: true }],
  ],
});

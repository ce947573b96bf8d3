import { money } from '../../shell/amountTexts.ts';
import { closureScreen } from './shared/closure.ts';

export const {
  proceed,
  leave,
  backPressed,
  chooseReason,
  shown: FD_Redemption_Shown,
} = closureScreen({
  depositType: 'FD',
  service: 'TDRedemptionValidator',
  node: 'TDRedemptionVal',
  flow: {
    alias: 'DEPOSITS_FD_REDEMPTION',
    service: 'FDClosureThreefactorAuth',
    names: ['FD_Redemption.launchAuthDiv', 'FD_Redemption.validateAuthCB'],
  },
  kinds: ['SB', 'CA', 'OD', 'TD', 'FD'],
  member: 'ClosureAccObj',
  order: ({ feedback, remarks, Amount }) => ({ newVersion: 'Y', feedback, remarks, Amount }),
  titles: { success: 'Deposit closed' },
  refused: 'leave',
  rows: ({ netRedemptioNAmouNt }, { CurrencyCode }) => [
    ['Closure', 'Full'],
    ['You get', money(netRedemptioNAmouNt, CurrencyCode), { total: true }],
  ],
});

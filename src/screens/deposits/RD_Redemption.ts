import { closureScreen, paid } from './shared/closure.ts';

export const {
  proceed,
  leave,
  backPressed,
  chooseReason,
  shown: RD_Redemption_Shown,
} = closureScreen({
  depositType: 'RD',
  service: 'RDRedemptionValidator',
  node: 'RDRedemptionVal',
  flow: {
    alias: 'DEPOSITS_RD_REDEMPTION',
    service: 'RDClosureThreefactorAuth',
    names: ['RD_Redemption.launchAuthDiv', 'RD_Redemption.validateAuthCB'],
  },
  kinds: ['SB', 'CA', 'OD', 'RD'],
  member: 'Closure',
  order: ({ feedback, remarks, Amount }) => ({ Amount, feedback, remarks }),
  titles: { success: 'RD Closed Successfully', failure: 'RD Closure Failed' },
  refused: 'result',
  rows: ({ availableBalance, closingBalance, creditInterestAmount }) => [
    ['Available balance', paid(availableBalance)],
    ['Interest', paid(creditInterestAmount)],
    ['You get', paid(closingBalance), { total: true }],
  ],
});

import { rupees } from '../../shell/amounts';
import { closureScreen } from './shared/closure';

export const {
  proceed,
  restart,
  leave,
  backPressed,
  chooseReason,
  shown: RD_Redemption_Shown,
} = closureScreen({
  depositType: 'RD',
  service: 'RDRedemptionValidator',
  node: 'RDRedemptionVal',
  flow: 'closeRecurringDeposit',
  kinds: ['SB', 'CA', 'OD', 'RD'],
  titles: { success: 'RD Closed Successfully', failure: 'RD Closure Failed' },
  rows: ({ availableBalance, closingBalance, creditInterestAmount }) => [
    ['Available balance', rupees(availableBalance)],
    ['Interest', rupees(creditInterestAmount)],
    ['You get', rupees(closingBalance), { total: true }],
  ],
});

import { topUpScreen } from './shared/topUp.ts';

export const {
  proceed,
  restart,
  leave,
  backPressed,
  shown: RD_FlexTopup_Shown,
} = topUpScreen({
  member: 'FlexiTopUp',
  DepositType: 'FLEXITOPUP',
  flow: 'topUpDeposit',
  titles: { success: 'Deposit topped up', failure: 'Flexi Topup Failed' },
});

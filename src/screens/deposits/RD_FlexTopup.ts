import { topUpDeposit } from '../../bank/depositServices.ts';
import { topUpScreen } from './shared/topUp.ts';

export const {
  proceed,
  leave,
  backPressed,
  shown: RD_FlexTopup_Shown,
} = topUpScreen({
  member: 'FlexiTopUp',
  DepositType: 'FLEXITOPUP',
  service: topUpDeposit,
  titles: { success: 'Deposit topped up', failure: 'Flexi Topup Failed' },
});

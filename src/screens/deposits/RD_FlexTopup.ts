/*
 * Sets up the shared top-up flow for a flexible top-up, which has its own parameters, DepositType,
 * bank service and titles.
 */
import { topUpDeposit } from '../../bank/depositServices.ts';
import { flexiTopUp } from './shared/screens.ts';
import { topUpScreen } from './shared/topUp.ts';

export const {
  proceed,
  leave,
  backPressed,
  shown: RD_FlexTopup_Shown,
} = topUpScreen({
  screen: flexiTopUp,
  DepositType: 'FLEXITOPUP',
  service: topUpDeposit,
  titles: { success: 'Deposit topped up', failure: 'Flexi Topup Failed' },
});

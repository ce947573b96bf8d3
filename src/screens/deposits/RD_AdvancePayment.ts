import { topUpScreen } from './shared/topUp.ts';

export const {
  proceed,
  restart,
  leave,
  backPressed,
  shown: RD_AdvancePayment_Shown,
} = topUpScreen({
  member: 'AdvanceTopUp',
  DepositType: 'ADVANCETOPUP',
  flow: 'payDepositAhead',
  titles: { success: 'Instalments paid', failure: 'RD Advance Payment Failed' },
});

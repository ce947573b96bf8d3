import { topUpScreen } from './shared/topUp.ts';

export const {
  proceed,
  leave,
  backPressed,
  shown: RD_AdvancePayment_Shown,
} = topUpScreen({
  member: 'AdvanceTopUp',
  DepositType: 'ADVANCETOPUP',
  flow: {
    alias: 'DEPOSITS_RD_ADVANCEPAYMENT',
    service: 'RDAdvancePaymentThreefactorAuth',
    names: ['RD_AdvancePayment.launchAuthDiv', 'RD_AdvancePayment.validateAuthCB'],
  },
  titles: { success: 'Instalments paid', failure: 'RD Advance Payment Failed' },
});

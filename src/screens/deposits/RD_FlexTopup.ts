import { topUpScreen } from './shared/topUp.ts';

export const {
  proceed,
  leave,
  backPressed,
  shown: RD_FlexTopup_Shown,
} = topUpScreen({
  member: 'FlexiTopUp',
  DepositType: 'FLEXITOPUP',
  flow: {
    alias: 'DEPOSITS_RD_FLEXI_TOPUP',
    service: 'RDFlexiTopUpThreefactorAuth',
    names: ['RD_FlexTopup.launchAuthDiv', 'RD_FlexTopup.validateAuthCB'],
  },
  titles: { success: 'Deposit topped up', failure: 'Flexi Topup Failed' },
});

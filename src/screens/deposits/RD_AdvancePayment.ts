/*
 * Sets up the shared top-up flow for paying instalments ahead; topUpScreen returns the handlers,
 * and shown is exported under this screen's name.
 */
import { payDepositAhead } from '../../bank/depositServices.ts';
import { advancePayment } from './shared/screens.ts';
import { topUpScreen } from './shared/topUp.ts';

export const {
  proceed,
  leave,
  backPressed,
  shown: RD_AdvancePayment_Shown,
} = topUpScreen({
  screen: advancePayment,
  DepositType: 'ADVANCETOPUP',
  service: payDepositAhead,
  titles: { success: 'Instalments paid', failure: 'RD Advance Payment Failed' },
});

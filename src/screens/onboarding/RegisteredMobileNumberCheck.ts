/*
 * Sends an existing customer one of two ways. With the SIM in this phone, `registerPhone` has to
 * succeed before the screen for the SIM slot opens. Without it, the bank's workflow is switched to
 * the other flow first, and then the activation screen opens.
 */
import { wayBack } from '../../kit/views/wayBack.ts';
import { reportStep } from '../../shell/analytics.ts';
import { isIOS } from '../../shell/device/device.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { askToLeave, leaveRegistration } from '../../shell/users/leaveRegistration.ts';
import { registerPhone } from './shared/phoneBinding.ts';
import { takeRegistrationStep } from './shared/registrationStep.ts';
import { existingCustomer } from './shared/stepCodes.ts';

export async function callSimPlugin(): Promise<void> {
  if (await registerPhone(existingCustomer.register, isIOS() ? undefined : leaveRegistration)) {
    openScreen('Registration_SimSlot');
  }
}

export async function withoutSimFlow(): Promise<void> {
  reportStep('reg_exuser_notinthismob_click');
  const flowType = 'ExistingRegistrationWithOutSim';
  const step = await takeRegistrationStep(
    'RegnExistingFlowChange',
    { userID: Qzr.regn.custId, flowType },
    'RXGN_MXB_NXW_EXG_RXN_WXO_SXM',
    { callId: flowType, passing: ['unreachable'] },
  );
  if (!step) return;
  // Set only after the bank has taken the step, so a failed switch leaves the registration as it
  // was.
  Qzr.regn.isWithoutSim = true;
  openScreen('RegistrationActivateDevice');
}

export const backPressed = wayBack(askToLeave);

import { wayBack } from '../../kit/views/wayBack.ts';
import { store } from '../../runtime/store.ts';
import { reportStep } from '../../shell/analytics.ts';
import { askToLeave, leaveRegistration } from '../../shell/device/leaveRegistration.ts';
import { isIOS } from '../../shell/device.ts';
import { openScreen } from '../../shell/screens.ts';
import { RegnExistingFlowChangeinDB } from './shared/activation.ts';
import { registerPhone } from './shared/phoneBinding.ts';
import { existingCustomer } from './shared/stepCodes.ts';

export async function callSimPlugin(): Promise<void> {
  if (await registerPhone(existingCustomer.register, isIOS() ? undefined : leaveRegistration)) {
    openScreen('Registration_SimSlot');
  }
}

export function withoutSimFlow(): Promise<void> {
  reportStep('reg_exuser_notinthismob_click');
  store('EXISTINGFLOWTYPE', 'RegistrationActivateDevice');
  // Logins of this user won't ask for the SIM.
  store('NOTINDEVICESUBSCRIPTIONCHK', 'N');
  return RegnExistingFlowChangeinDB('ExistingRegistrationWithOutSim');
}

export const backPressed = wayBack(askToLeave);

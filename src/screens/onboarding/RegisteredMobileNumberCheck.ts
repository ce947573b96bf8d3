import { wayBack } from '../../kit/views/wayBack';
import { fernlight } from '../../runtime/namespace';
import { store } from '../../runtime/store';
import { endBusy } from '../../shell/busy';
import { isIOS } from '../../shell/device';
import { askToLeave, leaveRegistration } from '../../shell/device/leaveRegistration';
import { registerPhone } from './shared/phoneBinding';
import { existingCustomer } from './shared/stepCodes';

export function RegisteredMobileNumberCheck_Shown(): void {
  fernlight.app.appUtilitiesInit();
  endBusy();
}

export async function callSimPlugin(): Promise<void> {
  if (await registerPhone(existingCustomer.register, isIOS() ? undefined : leaveRegistration)) {
    fernlight.util.launchScreen('Registration_SimSlot', 9);
  }
}

export function withoutSimFlow(): Promise<void> {
  const { common } = fernlight.app;
  common.setGACustEvntScr('reg_exuser_notinthismob_click', 'reg_exuser_notinthismob_click');
  store('EXISTINGFLOWTYPE', 'RegistrationActivateDevice');
  // Logins of this user won't ask for the SIM.
  store('NOTINDEVICESUBSCRIPTIONCHK', 'N');
  return common.RegnExistingFlowChangeinDB('ExistingRegistrationWithOutSim');
}

export const backPressed = wayBack(askToLeave);

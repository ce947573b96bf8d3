import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { store } from '../../runtime/store.ts';
import { reportStep } from '../../shell/analytics.ts';
import { askToLeave } from '../../shell/device/leaveRegistration.ts';
import { openScreen } from '../../shell/screens.ts';

function goOn(screen: string, event: string): void {
  reportStep(event);
  store('REGNNEWTYPEBACK', fernlight.data.scrid);
  openScreen(screen);
}

export function ActivateAnotherDeviceClick(): void {
  // The customer may have selected the branch first.
  store('USERREGNFROMANOTHERDEVICE', false);
  goOn('RegisteredSIMActivation', 'reg_exuser_alreadyreg_device_click');
}

export function ActivateBranchClick(): void {
  store('QRPINEXTRAAUTHENTICATION', '');
  store('FROMSIMBINDING', '');
  store('USERREGNFROMANOTHERDEVICE', true);
  goOn('AccessCodeValidation', 'reg_exuser_branchorcustcare_click');
}

export const backPressed = wayBack(() => {
  store('USERREGNFROMANOTHERDEVICE', false);
  void askToLeave();
});

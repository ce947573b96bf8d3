import { wayBack } from '../../kit/views/wayBack.ts';
import { reportStep } from '../../shell/analytics.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { askToLeave } from '../../shell/users/leaveRegistration.ts';

export function ActivateAnotherDeviceClick(): void {
  reportStep('reg_exuser_alreadyreg_device_click');
  openScreen('RegisteredSIMActivation');
}

export function ActivateBranchClick(): void {
  reportStep('reg_exuser_branchorcustcare_click');
  Qzr.regn.codeFrom = 'branch';
  openScreen('AccessCodeValidation');
}

export const backPressed = wayBack(askToLeave);

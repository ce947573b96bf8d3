import { emptyPin } from '../../kit/pinBoxes/pinBoxes.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { showSupportNumber } from '../../kit/supportNote/supportNote.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { reportStep } from '../../shell/analytics.ts';
import { isIOS } from '../../shell/device/device.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { askToLeave } from '../../shell/users/leaveRegistration.ts';
import { keepExistingUser } from '../../shell/users/registration.ts';
import { takeRegistrationStep } from './shared/registrationStep.ts';

const sheet: ElementId = 'accessCode';

/** The step in the bank's workflow, by where the customer has got a code for this phone. */
const steps = {
  branch: 'RXGN_MXB_NXW_UXR_RXN_AXR_DXE',
  phone: 'RXGN_QXR_PXN_AXE_WXO_SXM',
  none: 'RXGN_MXB_NXW_TXO_VXY_UXR_VXA',
};

export { showSupportNumber as AccessCodeValidation_Shown };

export function clickyes(): void {
  reportStep('reg_exuser_havingacccode_click');
  emptyPin('accessCodeValue');
  openSheet(sheet);
}

export function clickNO(): void {
  reportStep('reg_exuser_nothavingacccode_click');
  openScreen('RegistrationActivateDevice');
}

/** The last digit sends the code. After a wrong one the customer can type another. */
export async function validateAtmBrnAccessCode({ id, value }: HTMLInputElement): Promise<void> {
  emptyPin(id);
  closeSheet(sheet);
  const { custId, codeFrom = 'none', selectedSimInfo } = Qzr.regn;
  const sim = isIOS() ? undefined : selectedSimInfo;
  const fields = { userID: custId, AccessCode: value, ...(sim && { simDetails: sim }) };
  const beside = { appVersion: fernlight.plugin.getAppversion() };
  const callId = 'RegnWorkFlowWrapper';
  const step = await takeRegistrationStep('AccessCode', fields, steps[codeFrom], { callId, beside });
  if (!step) return;
  Qzr.regn.isWithoutSim = true;
  // The customer has PINs already, so only this phone needs registering.
  void keepExistingUser();
}

export const backPressed = wayBack(askToLeave);

import { emptyPin } from '../../kit/pinBoxes/pinBoxes.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { reportStep } from '../../shell/analytics.ts';
import { askToLeave } from '../../shell/device/leaveRegistration.ts';
import { isIOS } from '../../shell/device.ts';
import { openScreen } from '../../shell/screens.ts';
import { storeUserDetailSqlite } from '../../shell/users/registration.ts';
import { takeRegistrationStep } from './shared/registrationStep.ts';
import { writeSupportNote } from './shared/supportNote.ts';

const sheet = 'accessCode';

/** The customer's way here: each has a step of its own in the bank's workflow. */
let flow = { step: '', hasSim: false };

export function AccessCodeValidation_Shown(): void {
  writeSupportNote('to get your access code.');
  const isFromBranch = retrieve('USERREGNFROMANOTHERDEVICE');
  const isActivated = retrieve('QRPINEXTRAAUTHENTICATION');
  flow = {
    step: isFromBranch
      ? 'RXGN_MXB_NXW_UXR_RXN_AXR_DXE'
      : isActivated
        ? 'RXGN_QXR_PXN_AXE_WXO_SXM'
        : 'RXGN_MXB_NXW_TXO_VXY_UXR_VXA',
    hasSim: Boolean(retrieve('FROMSIMBINDING')),
  };
}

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
  const sim = isIOS() ? undefined : Qzr.Regn.selectedSimInfo;
  const fields = { userID: Qzr.regn.custId, AccessCode: value, ...(sim && { simDetails: sim }) };
  const beside = { appVersion: fernlight.plugin.getAppversion() };
  const callId = 'RegnWorkFlowWrapper';
  if (await takeRegistrationStep('AccessCode', fields, flow.step, { callId, beside })) accessCodeValSuccess();
}

/** The customer has PINs already, so only this phone needs registering. */
function accessCodeValSuccess(): void {
  store('ISFORGETPWD', false);
  store('REGNNEWTYPEBACK', fernlight.data.scrid);
  // A customer who registers with the SIM shows it at a login too.
  if (!flow.hasSim) store('NOTINDEVICESUBSCRIPTIONCHK', 'N');
  void storeUserDetailSqlite();
}

export const backPressed = wayBack(askToLeave);

import { newActivationCode } from '../../../bank/registration.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { callBank } from '../../../shell/callBank.ts';
import { openScreen } from '../../../shell/screens.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import { takeRegistrationStep } from './registrationStep.ts';

belongsTo('customer', { members: () => ({ QRorPINData: {} }) });

/*
 * A customer can activate another phone, without the registered SIM, by a code that a registered phone shows for a
 * short time.
 */

/** The member of `Qzr.QRorPINData` for each kind of code. */
const codes: Record<string, 'QRCode' | 'AlphaNumericCode'> = {
  QRCodeGeneration: 'QRCode',
  AlphaNumericGeneration: 'AlphaNumericCode',
};

/** Gets a code from the bank and opens the screen that `QRORPINGENSCR` names to show it. */
export async function RegngeneratepinorQRcode(kind: string): Promise<void> {
  const request = { AlphaNumericOrQRGenReq: { type: kind } };
  const body = await callBank(newActivationCode, request, { callId: kind });
  const screen = retrieve('QRORPINGENSCR');
  store('QRORPINGENSCR', '');
  const answer = body?.AlphaNumericOrQRGenRes;
  if (!answer) return;
  const { ActiveTime, timeErrorMessage } = answer;
  Object.assign(Qzr.QRorPINData, { [codes[kind]]: answer[codes[kind]], ActiveTime, timeErrorMessage });
  openScreen(screen);
}

/**
 * Activates this phone with the code that another one shows. The customer then needs one more proof. `again` runs if
 * they may try another code.
 */
export async function activateWith(
  type: 'AlphaNumericValidation' | 'QRCodeValidation',
  pin: string,
  again?: () => void,
): Promise<void> {
  const reginfnxds = 'RXGN_MXB_NXW_VXE_AXC_PXN';
  const fields = { userID: Qzr.regn.custId, type, pin, qrPinFlg: 'Y' };
  // Here the bank expects the version after the step.
  const beside = { reginfnxds, appVersion: fernlight.plugin.getAppversion() };
  const options = { beside, again };
  if (!(await takeRegistrationStep('AlphaNumericOrQRVal', fields, reginfnxds, options))) return;
  store('QRPINEXTRAAUTHENTICATION', true);
  openScreen('RegisterExistType');
}

/**
 * Tells the bank that the registration continues without the SIM, and opens the screen that `EXISTINGFLOWTYPE` names.
 */
export async function RegnExistingFlowChangeinDB(flowType: string): Promise<void> {
  const step = await takeRegistrationStep(
    'RegnExistingFlowChange',
    { userID: Qzr.regn.custId, flowType },
    'RXGN_MXB_NXW_EXG_RXN_WXO_SXM',
    { callId: flowType, passing: ['PLQ-NETWORKERROR'] },
  );
  const screen = retrieve('EXISTINGFLOWTYPE');
  store('EXISTINGFLOWTYPE', '');
  if (step) openScreen(screen);
}

publish(fernlight.app.common, { RegngeneratepinorQRcode, RegnExistingFlowChangeinDB });

import { fernlight } from '../../../runtime/namespace.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { takeRegistrationStep } from './registrationStep.ts';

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
  Qzr.regn.codeFrom = 'phone';
  openScreen('RegisterExistType');
}

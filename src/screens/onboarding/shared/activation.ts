import { fernlight } from '../../../runtime/namespace';
import { store } from '../../../runtime/store';
import { takeRegistrationStep } from '../../../shell/device/registrationStep';

/**
 * Activates this phone with the code that another one shows. The customer then proves himself once more. `again`
 * runs when he may try another code.
 */
export async function activateWith(
  type: 'AlphaNumericValidation' | 'QRCodeValidation',
  pin: string,
  again?: () => void,
): Promise<void> {
  const reginfnxds = 'RXGN_MXB_NXW_VXE_AXC_PXN';
  const fields = { userID: Qzr.regn.custId, type, pin, qrPinFlg: 'Y' };
  // Here the bank expects the version behind the step.
  const beside = { reginfnxds, appVersion: fernlight.plugin.getAppversion() };
  const options = { beside, again };
  if (!(await takeRegistrationStep('AlphaNumericOrQRVal', fields, reginfnxds, options))) return;
  store('QRPINEXTRAAUTHENTICATION', true);
  fernlight.util.launchScreen('RegisterExistType', 9);
}

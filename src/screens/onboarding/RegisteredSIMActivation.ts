import { fillField } from '../../kit/field/values.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { reportStep } from '../../shell/analytics.ts';
import { getEncryptedPinValue } from '../../shell/credentials/protection.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { askToLeave } from '../../shell/users/leaveRegistration.ts';
import { activateWith } from './shared/activation.ts';

const sheet: ElementId = 'activationCode';

export function RegnUseQRCode(): void {
  reportStep('reg_exuser_qrcode_click');
  openScreen('Registration_QRScanner');
}

export function RegnUseAlphaNumeicPin(): void {
  reportStep('reg_exuser_pin_click');
  fillField('activationCodeValue', '');
  openSheet(sheet);
}

/** The last character sends the code. A pasted code may contain spaces. */
export function activationCodeTyped({ id, value }: HTMLInputElement): void {
  const code = value.replace(/[\s,]/g, '');
  if (code.length !== 6) return;
  fillField(id, '');
  closeSheet(sheet);
  void activateWith('AlphaNumericValidation', getEncryptedPinValue(code, Qzr.regn.custId));
}

export const backPressed = wayBack(askToLeave);

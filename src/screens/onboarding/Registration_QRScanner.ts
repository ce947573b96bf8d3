import { defineCodeScanner } from '../../kit/codeScanner/codeScanner.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { reportStep } from '../../shell/analytics.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { activateWith } from './shared/activation.ts';

const scanner = defineCodeScanner({
  read: ValidateQRCodeData,
  failed: leave,
  report(outcome) {
    const event = `reg_exuser_qrcode_${outcome}`;
    reportStep(event);
  },
});

export const Registration_QRScanner_Shown = scanner.start;

/** After a refused code, the camera looks for another. */
function ValidateQRCodeData(code: string): void {
  void activateWith('QRCodeValidation', code, scanner.start);
}

export const pickCode = scanner.pick;

function leave(): void {
  returnTo('RegisteredSIMActivation');
}

export const backPressed = wayBack(leave);

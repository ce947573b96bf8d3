import { showQrCode } from '../../kit/qrCode/qrCode';
import { fernlight } from '../../runtime/namespace';
import { watchScreen } from '../../shell/page';
import { backToDevices, giveUp, openActivationCode } from './activationCode';

export async function RegistrationGenerateQR_Shown(): Promise<void> {
  fernlight.app.initSwipeMenu();
  openActivationCode();
  const hasLeft = watchScreen();
  const code = Qzr.QRorPINData.QRCode;
  const picture = code && (await showQrCode('activationQr', code.replace(' ', '%20')));
  if (!picture && !hasLeft()) await giveUp();
}

export const backPressed = backToDevices;

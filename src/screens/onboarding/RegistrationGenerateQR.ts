import { showQrCode } from '../../kit/qrCode/qrCode.ts';
import { backToDevices, giveUp, openActivationCode } from './activationCode.ts';

export async function RegistrationGenerateQR_Shown(): Promise<void> {
  openActivationCode();
  const code = Qzr.QRorPINData.QRCode;
  const picture = code && (await showQrCode('activationQr', code.replace(' ', '%20')));
  if (!picture) await giveUp();
}

export const backPressed = backToDevices;

/*
 * Draws the QR code of the given activation code and starts its countdown. Without a picture, the
 * customer is told and sent back.
 */
import { showQrCode } from '../../kit/qrCode/qrCode.ts';
import { backToDevices, giveUp, showCodeTime } from './activationCode.ts';
import { activationQr } from './shared/screens.ts';

export async function RegistrationGenerateQR_Shown(): Promise<void> {
  const code = activationQr.given();
  showCodeTime(code);
  const picture = code?.QRCode && (await showQrCode('activationQr', code.QRCode.replace(' ', '%20')));
  if (!picture) await giveUp();
}

export const backPressed = backToDevices;

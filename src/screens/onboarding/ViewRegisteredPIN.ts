import { setText } from '../../runtime/page/text.ts';
import { backToDevices, giveUp, openActivationCode } from './activationCode.ts';

export function ViewRegisteredPIN_Shown(): void {
  openActivationCode();
  const { AlphaNumericCode } = Qzr.QRorPINData;
  if (AlphaNumericCode) setText('activationPin', AlphaNumericCode);
  else void giveUp();
}

export const backPressed = backToDevices;

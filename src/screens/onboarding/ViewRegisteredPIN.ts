import { setText } from '../../runtime/page/text';
import { backToDevices, giveUp, openActivationCode } from './activationCode';

export function ViewRegisteredPIN_Shown(): void {
  openActivationCode();
  const { AlphaNumericCode } = Qzr.QRorPINData;
  if (AlphaNumericCode) setText('activationPin', AlphaNumericCode);
  else void giveUp();
}

export const backPressed = backToDevices;

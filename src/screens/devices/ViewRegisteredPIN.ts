/*
 * Shows the given PIN and starts its countdown. Without a PIN, the customer is told and returned
 * to the devices.
 */
import { setText } from '../../runtime/page/text.ts';
import { backToDevices, giveUp, showCodeTime } from './activationCode.ts';
import { activationPin } from './shared/screens.ts';

export function ViewRegisteredPIN_Shown(): void {
  const code = activationPin.given();
  showCodeTime(code);
  if (code?.AlphaNumericCode) setText('activationPin', code.AlphaNumericCode);
  else void giveUp();
}

export const backPressed = backToDevices;

import type { ActivationCode } from '../../../bank/devices.ts';
import { screenWith } from '../../../shell/navigation/given.ts';

/*
 * A customer can activate another phone, without the registered SIM, by a code that a registered phone shows for a
 * short time.
 */

export interface ShownCode extends ActivationCode {
  /** Customers can leave the code and come back to it while its time runs. */
  askedAt: number;
}
export const activationQr = screenWith<ShownCode>('RegistrationGenerateQR');
export const activationPin = screenWith<ShownCode>('ViewRegisteredPIN');

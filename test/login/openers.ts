/*
 * Supplies two functions that return fixed values, whatever the call.
 */
import type { Openers } from '../areas.ts';

export const openers: Openers = {
  RemoteShareAlert: () => ['Screen Helper'],
  DigitalPaymentSecurity: () => ({ base64: btoa('Never share an OTP.'), Languages: [] }),
};

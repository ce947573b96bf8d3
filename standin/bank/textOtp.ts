import { randomInt } from 'node:crypto';
import { checkPin } from './checkPin.ts';
import { type Phone, perPhone } from './phone.ts';
import type { Services } from './service.ts';

/** The last OTP of the text service, until it is used. */
const sent = perPhone(() => ({ otp: '' }));

export function sendTextOtp(phone: Phone, digits = 8): void {
  sent(phone).otp = String(randomInt(10 ** (digits - 1), 10 ** digits));
  phone.sms.push(`The OTP is ${sent(phone).otp}. Do not share it with anybody.`);
}

/** Whether this is the OTP that was sent. Each OTP works once. */
export function takeTextOtp(phone: Phone, otp: string): boolean {
  const isRight = otp !== '' && otp === sent(phone).otp;
  if (isRight) sent(phone).otp = '';
  return isRight;
}

/** A service that runs only for a customer who has confirmed it with an OTP of the text service and the MPIN. */
export function confirmedByTpin(service: Services[string]): Services[string] {
  return ({ twoFactorAuthReq }, phone) => {
    const loginResponse = checkPin(phone.mpin, atob(twoFactorAuthReq.PinNo));
    if (loginResponse.status !== 'true') return { twoFactorAuthRes: { error: 'pin failed', loginResponse } };
    if (!takeTextOtp(phone, twoFactorAuthReq.Otp)) {
      return { twoFactorAuthRes: { status: 'failure', errorMessage: 'Incorrect OTP.' } };
    }
    return { twoFactorAuthRes: { status: 'success', ...service(twoFactorAuthReq, phone) } };
  };
}

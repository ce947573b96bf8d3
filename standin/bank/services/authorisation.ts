/*
 * Sends OTPs, and opens the accounts of a customer who proves who they are without a login. Two
 * rows give the same accounts: one leaves the proof to `authorised`, the other has the MPIN
 * checked itself.
 */
import { sendOtp as otpForOrder, sendOtpBeforeLogin } from '../../../src/bank/authorisation.ts';
import { authorised, sendOtp } from '../authorised.ts';
import { checkPin } from '../checkPin.ts';
import type { Phone } from '../phone.ts';
import { answers, type Services } from '../service.ts';
import { accountRecords } from './accounts.ts';

/** The accounts that a customer can pay from after proving who they are, without a login. */
const unlocked = (phone: Phone) => ({
  status: 'success',
  AccountDet: accountRecords(phone).filter(({ DebitEnabled }) => DebitEnabled === 'Y'),
  MobileNumber: phone.customer.mobile,
  emailId: phone.customer.email,
  userName: phone.customer.name,
  PanNo: '',
});

export const services: Services = {
  ThreeFactorAuth_GenerateOTP: answers(otpForOrder, (_request, phone) => sendOtp(phone)),
  ThreeFactorAuth_PreLoginGenerateOTP: answers(sendOtpBeforeLogin, (_request, phone) => sendOtp(phone)),
  ThreeFactorAuth_PreLoginServices: authorised((_request, phone) => unlocked(phone)),
  'PreLoginServices VALIDATETPINACCDETS': ({ preloginreq }, phone) => {
    const loginResponse = checkPin(phone.mpin, preloginreq.pin);
    // The status is a text, and "false" would count as true in a condition, so it has to be
    // compared.
    const isRight = loginResponse.status === 'true';
    // After a wrong MPIN, the reply holds the result of the check and no accounts.
    return { preloginResponse: isRight ? unlocked(phone) : { status: 'failure', loginResponse } };
  },
};

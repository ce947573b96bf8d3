/*
 * Plays the Aadhaar system for the demo bank: one row sends an OTP to the phone, and two rows
 * check the one that was typed. Both checks go through the same function, but the one before login
 * also registers the phone. The OTP is one value for the whole process, so a check passes without
 * an earlier send.
 */
import {
  type AadhaarAddress,
  type AadhaarVerdict,
  checkAadhaarOtp,
  checkAadhaarOtpBeforeLogin,
  noSuchNumber,
  sendAadhaarOtp,
} from '../../../src/bank/aadhaar.ts';
import type { RequestOf } from '../../../src/bank/service.ts';
import { register } from '../devices.ts';
import type { Phone } from '../phone.ts';
import { answers, type Services } from '../service.ts';

const otp = process.env.MAVRO_DEMO_AADHAAR_OTP ?? '654321';

/** The Aadhaar system sends OTPs to the number that it knows. */
function sendOtp({ aadhaar }: RequestOf<typeof sendAadhaarOtp>, phone: Phone) {
  const { functionId, adharNo = phone.customer.aadhaar }: typeof aadhaar & { adharNo?: string } = aadhaar;
  // A 12-digit number is turned down when a Virtual ID is asked for, and a 16-digit one otherwise.
  const digits = functionId === 'VIDAPI' ? 16 : 12;
  if (!/^\d+$/.test(adharNo) || adharNo.length !== digits)
    return { result: 'failure', errmsgs: noSuchNumber };
  phone.sms.push(`Your Aadhaar OTP is ${otp}. Do not share it with anybody.`);
  return { result: 'success', mobNum: phone.customer.mobile };
}

export const AadhaarDetails: AadhaarAddress = {
  houseNumber: '7',
  street: 'Lake View Road',
  locality: 'Ulsoor',
  vtc: 'Bengaluru',
  district: 'Bengaluru Urban',
  state: 'Karnataka',
  pinCode: '560008',
};

/** Also returns the Aadhaar number behind a Virtual ID, and its holder's address. */
function checkOtp({ aadhaar }: RequestOf<typeof checkAadhaarOtp>, phone: Phone): AadhaarVerdict {
  if (aadhaar.eotpNumber !== otp) return { result: 'failure', errmsgs: 'QZR-AAD-004' };
  const { adharNo = '' }: typeof aadhaar & { adharNo?: string } = aadhaar;
  // The customer's own number comes first. Only if that is empty do the first 12 digits of the
  // request's number stand in, which cuts a 16-digit Virtual ID to the length of an Aadhaar
  // number.
  const aadharNo = phone.customer.aadhaar || adharNo.slice(0, 12);
  return { result: 'success', aadharNo, AadhaarDetails };
}

export const services: Services = {
  AadhaarServices: answers(sendAadhaarOtp, sendOtp),
  'AadhaarServices VALIDATEOTP': answers(checkAadhaarOtp, checkOtp),
  /** In a registration, and for a forgotten MPIN. */
  'PreLoginWorkflowWrapper aadhaar': answers(checkAadhaarOtpBeforeLogin, (request, phone) => {
    const answer = checkOtp(request, phone);
    // A wrong OTP must leave the phone as it was, so this waits for the result.
    if (answer.result === 'success') register(phone);
    return answer;
  }),
};

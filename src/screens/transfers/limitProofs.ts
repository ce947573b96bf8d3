import { defineOtp, type Otp } from '../../kit/otpSheet/otp';
import { checkField } from '../../kit/rules/rules';
import { closeSheet, openSheet } from '../../kit/sheet/sheet';
import { toBase64 } from '../../runtime/base64';
import { typedIn } from '../../runtime/page/text';
import { type CallOptions, callBank, type FailureRules, type Notice } from '../../shell/callBank';
import { tell } from '../../shell/question';

/*
 * For a higher limit the MPIN is not enough. Each proof answers through `proven`, once the bank is satisfied.
 */

/** Takes what the customer has typed, and leaves nothing of it in the page. He may have to type it again. */
function takeSecret(id: string): string {
  const secret = typedIn(id);
  const field = document.getElementById(id) as HTMLInputElement;
  field.value = '';
  field.focus();
  return secret;
}

export function askPassword(): void {
  takeSecret('ibPassword');
  checkField('ibPassword', '', []);
  openSheet('passwordSheet');
}

/** Has the bank check the password for internet banking. */
export async function isPasswordRight(): Promise<boolean> {
  const password = takeSecret('ibPassword');
  const isPassword = (text: string) => QzrPattern.IBPassWord.test(text);
  if (!checkField('ibPassword', password, [[isPassword, 'Please enter Internet Banking Password.']]))
    return false;
  closeSheet('passwordSheet');
  const IBPin = toBase64(new TextEncoder().encode(password));
  const request = { IBRequest: { UserId: Qzr.custDetails.custId, IBPin } };
  const technical: Notice = ['QZR-LOGIN-TECH'];
  const failure = { any: technical, network: technical, otherStatus: technical };
  const reply = await callBank('IBPinValidation', request, { failure });
  if (!reply) return false;
  const { Status, RESULT } = reply.loginResponse ?? {};
  if (Status === 'Success') return true;
  await (Status === 'Failure' && RESULT ? tell('PLQ-ERROR-001', RESULT) : tell(...technical));
  return false;
}

/** Why there is no OTP. */
const sendErrors: Record<string, Notice> = {
  'QZR-AAD-001': ['QZR-AAD-ERROR', 'Invalid aadhaar number'],
  'QZR-AAD-002': ['QZR-AAD-ERROR', 'Aadhaar Number Information does not exists in the Core Banking System'],
  'QZR-AAD-003': ['QZR-AAD-ERROR', 'Inputted Aadhaar Number does not match with Core Banking System'],
  'QZR-REG-002': ['QZR-AAD-ERROR', 'No record found for the Customer from external system'],
  'QZR-REG-005': ['PLQ-NETWORKERROR'],
};

const wrongOtp: Notice = ['PLQ-ERROR-001', 'Incorrect Aadhaar OTP. Kindly click Resend OTP and try again'];

/** Why an OTP doesn't count. */
const otpErrors: Record<string, Notice> = {
  'QZR-AAD-004': wrongOtp,
  'QZR-AAD-005': wrongOtp,
  'QZR-AAD-006': ['QZR-LOGIN-TECH'],
};

function callAadhaar(functionId: string, further: object, options: CallOptions) {
  const { custId, aadhaarNumber } = Qzr.custDetails;
  const aadhaar = { userId: custId, aadhaarnumber: aadhaarNumber, ...further, functionId };
  return callBank('AadhaarServices', { aadhaar }, { callId: '', ...options });
}

/** The Aadhaar service sends OTPs of its own, with six digits or more. */
export function defineAadhaarOtp(): Otp {
  return defineOtp({ send: sendAadhaarOtp, check: checkAadhaarOtp, digits: 6, expiry: '' });
}

async function sendAadhaarOtp(): Promise<string | undefined> {
  const reply = await callAadhaar('SENDOTP', {}, {});
  if (!reply) return undefined;
  const { result, errmsgs } = reply;
  const isSent = result === 'success' && errmsgs !== 'QZR-AAD-001';
  if (!isSent) {
    if (sendErrors[errmsgs]) await tell(...sendErrors[errmsgs]);
    return undefined;
  }
  const text = 'Please enter the OTP sent to your registered aadhaar mobile number.';
  if (gOTPRetry > 0) await tell('PLQ-INFO-001', text);
  return text;
}

async function checkAadhaarOtp(eotpNumber: string): Promise<'accepted' | 'again' | 'ended'> {
  const failure: FailureRules = { codes: { 400: ['PLQ-ERROR-001', 'OTP mismatch'] } };
  const reply = await callAadhaar('VALIDATEOTP', { eotpNumber }, { failure });
  gOTPConfirm += 1;
  if (!reply) return 'again';
  if (reply.result === 'success') return 'accepted';
  const isEmpty = Object.keys(reply).length === 0;
  const notice: Notice | undefined = isEmpty
    ? ['PLQ-ERROR', 'Resident authentication failed']
    : otpErrors[reply.errmsgs];
  if (!notice) return 'ended';
  await tell(...notice);
  return 'again';
}

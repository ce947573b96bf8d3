import { askTextService, askTextServiceBeforeLogin } from '../../../src/bank/textOtp.ts';
import { customerOf, type Phone } from '../phone.ts';
import { answers, type Services } from '../service.ts';
import { sendTextOtp, takeTextOtp } from '../textOtp.ts';

/** Reads a request, which is a plain text: a keyword, the customer ID, and the OTP if there is one to check. */
function answerText({ data }: { data: string }, phone: Phone): { response: string } {
  const [, keyword, customerId, otp] = /&message=(\w+) (\w+) ?(\d*)$/.exec(data) ?? [];
  if (!/^QZRCUSTOTPE?$/.test(keyword) || customerId !== customerOf(phone))
    return { response: 'Invalid request' };
  if (otp) return { response: takeTextOtp(phone, otp) ? 'ACCESS_OK' : 'ACCESS_DENIED_OTT_INVALID' };
  sendTextOtp(phone);
  return { response: '' };
}

export const services: Services = {
  SendOTP: answers(askTextService, answerText),
  PLSendOTP: answers(askTextServiceBeforeLogin, answerText),
};

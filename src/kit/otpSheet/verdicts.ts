import { final, passing } from '../../bank/otpReasons.ts';
import type { OtpVerdict } from '../../bank/registration.ts';
import type { Notice } from '../../bank/service.ts';
import { asText } from '../../runtime/values.ts';
import { noMoreTries } from './tries.ts';

/** "again": another try with the OTP panel. "exhausted": no tries left. "ended": the customer starts again. */
type Verdict = 'accepted' | { notice: Notice; next: 'again' | 'exhausted' | 'ended' };

/** Why the text service has sent no OTP. Undefined if it has sent one: then it says thank you, or nothing. */
export function refusalToSend(response?: string): string | undefined {
  const said = asText(response);
  if (!said || /^thank you /i.test(said)) return undefined;
  const isOverLimit = said === 'Maximum limit to generate OTP per session exceeded.';
  return isOverLimit ? 'Maximum limit exceeded.' : said;
}

export function judgeOtp(reply: OtpVerdict, isLastTry: boolean): Verdict {
  const desc = reply.Response?.desc ?? '';
  if (desc === 'ACCESS_OK') return 'accepted';
  const reason = reply.errormessage;
  if (reason) {
    const notice: Notice = ['PLQ-ERROR', reply.ErrorMessage || reason];
    return { notice, next: reply.errorCode === 'VYL-ACTIONS-IDLE' ? 'again' : 'ended' };
  }
  if (passing[desc]) {
    return isLastTry
      ? { notice: ['PLQ-ERROR', noMoreTries], next: 'exhausted' }
      : { notice: ['PLQ-ERROR', passing[desc]], next: 'again' };
  }
  if (!desc && reply.status === 'failure' && reply.errorcode) {
    const notice: Notice = ['PLQ-ERROR-001', 'Unable to process your request. Please try again.'];
    return { notice, next: 'ended' };
  }
  return { notice: ['PLQ-ERROR', final[desc] ?? 'OTP failed.'], next: 'ended' };
}

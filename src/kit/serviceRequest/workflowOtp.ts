import type { ReplyOf } from '../../bank/service.ts';
import { judgeOtp, type OtpSteps, type OtpVerdict } from '../../bank/serviceRequests.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { tell } from '../../shell/question.ts';
import { defineOtp, type Otp, type OtpPurpose } from '../otpSheet/otp.ts';
import { hasResends, noMoreTries } from '../otpSheet/tries.ts';

interface WorkflowOtp extends Pick<OtpPurpose, 'about'> {
  /** Both answer what the bank has said, or nothing once the customer knows why it hasn't. */
  send(): Promise<ReplyOf<OtpSteps['send']> | undefined>;
  /** `sent` ties the OTP to the request that has sent it. */
  check(otp: string, sent: { UniqueTXNID?: string }): Promise<OtpVerdict | undefined>;
  /** What the customer reads above the field when the bank has no words of its own. */
  prompt: string;
  /** A wrong OTP ends it; otherwise he may type another. */
  hasOneTry?: boolean;
  /** Hears of every OTP that the bank has looked at. */
  judged?(isAccepted: boolean): void;
}

/** An OTP of the bank's workflow for its customers. The page has an `OtpSheet`. */
export function defineWorkflowOtp({ about, prompt, hasOneTry, judged, ...workflow }: WorkflowOtp): Otp {
  async function send(): Promise<string | undefined> {
    const reply = await workflow.send();
    if (!reply) return undefined;
    store('TRANSACTIONUNIQUEID', reply.UniqueTXNID ?? '');
    return reply.DispMessage || prompt;
  }

  async function check(otp: string): Promise<'accepted' | 'again' | 'ended'> {
    const UniqueTXNID = retrieve('TRANSACTIONUNIQUEID');
    const reply = await workflow.check(otp, UniqueTXNID ? { UniqueTXNID } : {});
    if (!reply) return 'ended';
    const { verdict, reason } = judgeOtp(reply);
    const isAccepted = verdict === 'success';
    judged?.(isAccepted);
    if (isAccepted) return 'accepted';
    // Here the OTPs count, not what the customer types.
    const isLast = !hasResends();
    const text = isLast ? `${noMoreTries}Operation has been cancelled.` : reason || 'OTP failed.';
    await tell('PLQ-ERROR', text);
    return isLast || !reply.Response || hasOneTry ? 'ended' : 'again';
  }

  return defineOtp({ about, send, check });
}

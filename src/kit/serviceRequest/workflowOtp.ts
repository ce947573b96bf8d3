import type { ReplyOf } from '../../bank/service.ts';
import { judgeWorkflowOtp, type OtpSteps, type WorkflowOtpVerdict } from '../../bank/serviceRequests.ts';
import { tell } from '../../shell/question.ts';
import { defineOtp, type Otp, type OtpPurpose } from '../otpSheet/otp.ts';
import { hasResends, noMoreTries } from '../otpSheet/tries.ts';

interface WorkflowOtp extends Pick<OtpPurpose, 'about'> {
  /** Both return the bank's answer, or undefined once the customer knows why there is none. */
  send(): Promise<ReplyOf<OtpSteps['send']> | undefined>;
  /** `sent` ties the OTP to the request that sent it. */
  check(otp: string, sent: { UniqueTXNID?: string }): Promise<WorkflowOtpVerdict | undefined>;
  /** What the customer reads above the field when the bank has no words of its own. */
  prompt: string;
  /** A wrong OTP ends the flow. Otherwise, the customer may type another one. */
  hasOneTry?: boolean;
  /** Runs for every OTP that the bank has checked. */
  judged?(isAccepted: boolean): void;
}

/** An OTP of the bank's workflow for its customers. The page has an `OtpSheet`. */
export function defineWorkflowOtp({ about, prompt, hasOneTry, judged, ...workflow }: WorkflowOtp): Otp {
  let sent: { UniqueTXNID?: string } = {};

  async function send(): Promise<string | undefined> {
    const reply = await workflow.send();
    if (!reply) return undefined;
    sent = reply.UniqueTXNID ? { UniqueTXNID: reply.UniqueTXNID } : {};
    return reply.DispMessage || prompt;
  }

  async function check(otp: string): Promise<'accepted' | 'again' | 'ended'> {
    const reply = await workflow.check(otp, sent);
    if (!reply) return 'ended';
    const { verdict, reason } = judgeWorkflowOtp(reply);
    const isAccepted = verdict === 'success';
    judged?.(isAccepted);
    if (isAccepted) return 'accepted';
    // This counts the OTPs that were sent, not the customer's tries.
    const isLast = !hasResends();
    const text = isLast ? `${noMoreTries}Operation has been cancelled.` : reason || 'OTP failed.';
    await tell('PLQ-ERROR', text);
    return isLast || !reply.Response || hasOneTry ? 'ended' : 'again';
  }

  return defineOtp({ about, send, check });
}

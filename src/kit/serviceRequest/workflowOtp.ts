import { retrieve, store } from '../../runtime/store.ts';
import { tell } from '../../shell/question.ts';
import { defineOtp, type Otp, type OtpPurpose } from '../otpSheet/otp.ts';
import { hasResends, noMoreTries } from '../otpSheet/tries.ts';

// biome-ignore lint/suspicious/noExplicitAny: the workflow answers each step in a shape of its own.
type Reply = any;

interface WorkflowOtp extends Pick<OtpPurpose, 'about'> {
  /** Both answer what the bank has said, or nothing once the customer knows that it has said nothing. */
  send(): Promise<Reply>;
  /** `sent` ties the OTP to the request that has sent it. */
  check(otp: string, sent: { UniqueTXNID?: string }): Promise<Reply>;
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
    if (reply.Status !== '0' || !reply.Response) {
      await tell('PLQ-ERROR', reply.errormessage || 'OTP failed.');
      return undefined;
    }
    store('TRANSACTIONUNIQUEID', reply.UniqueTXNID ?? '');
    return reply.DispMessage || prompt;
  }

  async function check(otp: string): Promise<'accepted' | 'again' | 'ended'> {
    const UniqueTXNID = retrieve('TRANSACTIONUNIQUEID');
    const reply = await workflow.check(otp, UniqueTXNID ? { UniqueTXNID } : {});
    if (!reply) return 'ended';
    const { Status, Response, ErrorMessage, errormessage } = reply;
    const isAccepted = Status === '0' && [Response?.desc, Response?.Message].includes('ACCESS_OK');
    judged?.(isAccepted);
    if (isAccepted) return 'accepted';
    // Here the OTPs count, not what the customer types.
    const isLast = !hasResends();
    const text = isLast
      ? `${noMoreTries}Operation has been cancelled.`
      : ErrorMessage || errormessage || 'OTP failed.';
    await tell('PLQ-ERROR', text);
    return isLast || !Response || hasOneTry ? 'ended' : 'again';
  }

  return defineOtp({ about, send, check });
}

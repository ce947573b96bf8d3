import { type AadhaarVerdict, checkAadhaarOtp, noSuchNumber, sendAadhaarOtp } from '../../bank/aadhaar.ts';
import { readAnswer } from '../../bank/answers.ts';
import type { ReplyOf } from '../../bank/service.ts';
import { tell } from '../../shell/question.ts';
import { callBank, type Notice } from '../../shell/requests/callBank.ts';
import { defineOtp, type Otp } from '../otpSheet/otp.ts';
import { isResent } from '../otpSheet/tries.ts';

type Sent = Partial<ReplyOf<typeof sendAadhaarOtp>>;

interface AadhaarPurpose {
  /** Identifies the number's owner when the bank sends an OTP, and when it checks one. */
  identity(): object;
  /** True if the customer gave a Virtual ID instead of the number. */
  isVirtualId?(): boolean;
  /** What is sent with a typed OTP. By default, what ties it to the number that it was sent to. */
  proof?(sent: Sent): object;
  /** Runs if no OTP is sent for the number. */
  unsent?(): void;
  /** The service that checks the OTP, if it isn't the one that sends it, and what it needs besides the proof. */
  checkedBy?: typeof checkAadhaarOtp;
  beside?(): object;
  /** Gets the bank's answer to the right OTP, such as the number behind a Virtual ID. */
  accepted?(reply: AadhaarVerdict): void;
  /** Handles refusals that only this purpose knows. Returns undefined for the others. */
  refused?(reply: AadhaarVerdict): Promise<'again' | 'ended'> | undefined;
  /** What the customer reads if there is no such number. */
  unknown?: string;
  /** How often the customer may ask for another OTP. No limit unless given. */
  resends?: number;
}

const wrongOtp: Notice = ['PLQ-ERROR-001', 'Incorrect Aadhaar OTP. Kindly click Resend OTP and try again'];

/** Errors after which the customer can type the OTP again. */
const otpErrors: Record<string, Notice> = {
  'QZR-AAD-004': wrongOtp,
  'QZR-AAD-005': wrongOtp,
  'QZR-AAD-006': ['QZR-LOGIN-TECH'],
};

/**
 * The OTP that the Aadhaar system sends to the number registered there. It has six digits or more. The page has an
 * `OtpSheet`.
 */
export function defineAadhaarOtp(purpose: AadhaarPurpose): Otp {
  const { identity, isVirtualId = () => false, unknown = 'Invalid aadhaar number or VID number' } = purpose;
  const { proof = ({ mobNum: MobNum }) => ({ MobNum, updatedversion: 'Y' }), checkedBy = checkAadhaarOtp } =
    purpose;
  let sent: Sent = {};
  const sending: typeof sendAadhaarOtp = {
    ...sendAadhaarOtp,
    says: (reply) =>
      reply.errmsgs === noSuchNumber
        ? { verdict: 'failure', notice: ['QZR-AAD-ERROR', unknown] }
        : readAnswer(sendAadhaarOtp, reply),
  };

  async function send(): Promise<string | undefined> {
    const functionId = isVirtualId() ? 'VIDAPI' : 'SENDOTP';
    const reply = await callBank(sending, { aadhaar: { ...identity(), functionId } });
    if (!reply) {
      // After a failed resend, the former OTP still needs the number.
      if (!isResent()) purpose.unsent?.();
      return undefined;
    }
    sent = reply;
    const text = 'Please enter the OTP sent to your registered aadhaar mobile number.';
    if (isResent()) await tell('PLQ-INFO-001', text);
    return text;
  }

  async function check(eotpNumber: string): Promise<'accepted' | 'again' | 'ended'> {
    const aadhaar = {
      ...identity(),
      eotpNumber,
      functionId: 'VALIDATEOTP' as const,
      ...proof(sent),
      ...(isVirtualId() && { Vid: 'Vid' }),
    };
    let isUseless = false;
    const reply = await callBank(
      checkedBy,
      { aadhaar, ...purpose.beside?.() },
      {
        afterFailure: (cause) => {
          isUseless = cause === 'stopped';
        },
      },
    );
    if (!reply) return isUseless ? 'ended' : 'again';
    if (reply.result === 'success') {
      purpose.accepted?.(reply);
      return 'accepted';
    }
    return purpose.refused?.(reply) ?? sayRefused(reply);
  }

  return defineOtp({
    about: () => JSON.stringify(identity()),
    send,
    check,
    digits: 6,
    resends: purpose.resends ?? Number.POSITIVE_INFINITY,
    expiry: '',
  });
}

async function sayRefused(reply: AadhaarVerdict): Promise<'again' | 'ended'> {
  const { errmsgs, status, errorcode, errormessage } = reply;
  const known = otpErrors[errmsgs ?? ''];
  if (known) await tell(...known);
  else if (status === 'failure' && errorcode) {
    const reason = errorcode === 'VYL-ACTIONS-ERR' && errormessage;
    await tell('PLQ-ERROR-001', reason || 'Unable to process your request. Please try again.');
  } else {
    await tell('QZR-LOGIN-TECH');
    return 'ended';
  }
  return 'again';
}

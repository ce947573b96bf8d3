import { callBank, type Notice } from '../../shell/callBank.ts';
import { tell } from '../../shell/question.ts';
import { defineOtp, type Otp } from '../otpSheet/otp.ts';
import { isResent } from '../otpSheet/tries.ts';

// biome-ignore lint/suspicious/noExplicitAny: some purposes get more than an address or a number.
type Reply = any;

/** What a customer proves his Aadhaar number for. */
export interface AadhaarPurpose {
  /** Whose number it is. Goes to the bank when it sends an OTP, and when it checks one. */
  identity(): object;
  /** A Virtual ID stands in the number's place. */
  isVirtualId?(): boolean;
  /** What goes with a typed OTP, besides; by default what ties it to the number that it was sent to. */
  proof?(sent: Reply): object;
  /** What checks it, where it isn't the service that sends it, and what that wants beside the proof. */
  checkedBy?: string;
  beside?(): object;
  /** Gets the bank's answer to the right OTP, such as the number behind a Virtual ID. */
  accepted?(reply: Reply): void;
  /** There is no OTP, and the customer knows why: what he has entered is no good. */
  notSent?(): void;
  /** Refusals that only this purpose knows. Answers nothing for the others. */
  refused?(reply: Reply): Promise<'again' | 'ended'> | undefined;
  /** How the customer reads that there is no such number. */
  unknown?: string;
  /** How often he may ask for another one; as often as he likes unless given. */
  resends?: number;
}

const notMatching: Notice = [
  'QZR-AAD-ERROR',
  'Inputted Aadhaar Number does not match with Core Banking System',
];
const notKnown: Notice = [
  'QZR-AAD-ERROR',
  'Aadhaar Number Information does not exists in the Core Banking System',
];

/** Why there is no OTP. */
const sendErrors: Record<string, Notice> = {
  'QZR-AAD-002': notKnown,
  'QZR-AAD-003': notMatching,
  'QZR-REG-002': ['QZR-AAD-ERROR', 'No record found for the Customer from external system'],
  'QZR-REG-005': ['PLQ-NETWORKERROR'],
};

const wrongOtp: Notice = ['PLQ-ERROR-001', 'Incorrect Aadhaar OTP. Kindly click Resend OTP and try again'];

/** Why an OTP doesn't count; another try may be right. */
const otpErrors: Record<string, Notice> = {
  'QZR-AAD-004': wrongOtp,
  'QZR-AAD-005': wrongOtp,
  'QZR-AAD-006': ['QZR-LOGIN-TECH'],
};

const service = 'AadhaarServices';

/**
 * The OTP that the Aadhaar system sends to the number registered there. It has six digits or more. The page has an
 * `OtpSheet`.
 */
export function defineAadhaarOtp(purpose: AadhaarPurpose): Otp {
  const { identity, isVirtualId = () => false, unknown = 'Invalid aadhaar number or VID number' } = purpose;
  const { proof = ({ mobNum: MobNum }) => ({ MobNum, updatedversion: 'Y' }), checkedBy = service } = purpose;
  let sent: Reply = {};

  async function send(): Promise<string | undefined> {
    const functionId = isVirtualId() ? 'VIDAPI' : 'SENDOTP';
    const reply = await callBank(service, { aadhaar: { ...identity(), functionId } }, { callId: '' });
    const refusal: Notice | undefined = reply && refusalToSend(reply);
    if (refusal) await tell(...refusal);
    if (!reply || refusal) {
      // After a resend the customer has the OTP before it, and needs what he has entered.
      if (!isResent()) purpose.notSent?.();
      return undefined;
    }
    sent = reply;
    const text = 'Please enter the OTP sent to your registered aadhaar mobile number.';
    if (isResent()) await tell('PLQ-INFO-001', text);
    return text;
  }

  function refusalToSend({ result, errmsgs }: Reply): Notice | undefined {
    if (errmsgs === 'QZR-AAD-001') return ['QZR-AAD-ERROR', unknown];
    return result === 'success' ? undefined : (sendErrors[errmsgs] ?? ['QZR-LOGIN-TECH']);
  }

  async function check(eotpNumber: string): Promise<'accepted' | 'again' | 'ended'> {
    const aadhaar = {
      ...identity(),
      eotpNumber,
      functionId: 'VALIDATEOTP',
      ...proof(sent),
      ...(isVirtualId() && { Vid: 'Vid' }),
    };
    let isUseless = false;
    const reply = await callBank(
      checkedBy,
      { aadhaar, ...purpose.beside?.() },
      {
        failure: {
          codes: { 400: ['PLQ-ERROR-001', 'OTP mismatch'] },
          reason: ({ errmsgs }) =>
            ({ 'QZR-AAD-002': notKnown, 'QZR-AAD-003': notMatching })[errmsgs as string],
        },
        afterFailure: (code) => {
          isUseless = code === 'QZR-AAD-ERROR';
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

async function sayRefused(reply: Reply): Promise<'again' | 'ended'> {
  const { errmsgs, status, errorcode, errormessage } = reply;
  const known = otpErrors[errmsgs];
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

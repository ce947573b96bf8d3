import { bank } from '../../appconfig/bank.ts';
import { meant, statuses } from '../../bank/answers.ts';
import type { CredentialFailure } from '../../bank/authorisation.ts';
import {
  checkProofOtp,
  type OtpVerdict,
  proofRefusal,
  type SentOtp,
  sendProofOtp,
} from '../../bank/registration.ts';
import { store } from '../../runtime/store.ts';
import { otpDestination } from '../../shell/formats/texts.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { defineOtp, type OtpPurpose } from './otp.ts';
import { isResent } from './tries.ts';
import { judgeOtp, refusalToSend } from './verdicts.ts';

/** What a customer without a session needs an OTP for. */
interface ProofPurpose extends Pick<OtpPurpose, 'about' | 'opensNothing'> {
  /** The request that makes the bank send an OTP. */
  request(): object;
  /** The service that gets the request, if it isn't the one for new customers. */
  service?: typeof sendProofOtp;
  /** Comes back with the reply to that. Unless given, the service's name. */
  callId?: string;
  /** What goes to the bank with the OTP. */
  check(): object;
  /** Keeps what the bank's reply to the request says about the customer. */
  sent?(reply: SentOtp): void;
  accepted(reply: OtpVerdict): void;
  /** Runs when the customer has no tries left. */
  exhausted?(): void;
  /** Runs if the request carried a PIN and the bank refuses it. */
  wrongPin?(refusal: CredentialFailure): Promise<void>;
  /**
   * Runs if the request failed for another reason, which the customer has read. After a resend, the previous OTP
   * still counts.
   */
  notSent?(): void;
  /** Runs when nobody will ask for another OTP, however it ended. What was kept for that can go. */
  ended?(): void;
}

/** The OTPs of customers without a session. A screen makes one at every opening. */
export function defineOtpSheet(purpose: ProofPurpose) {
  const otp = defineOtp({ ...purpose, send, check });
  /** The bank's number for the OTP that was sent last. */
  let UniqueTXNID: string | undefined;

  async function request(): Promise<void> {
    await otp.ask();
    purpose.ended?.();
  }

  async function send(): Promise<string | undefined | null> {
    const { callId, service = sendProofOtp } = purpose;
    const notSent = isResent() ? undefined : purpose.notSent;
    const options = { callId, afterFailure: notSent };
    const body = await callBank(service, purpose.request(), options);
    if (!body) return undefined;
    const reply = body.userRegnRes;
    if (reply?.status === 'success') {
      const text = await announce(reply);
      // No OTP is on its way, so an earlier one, perhaps for another customer, still counts.
      if (text === undefined) return undefined;
      UniqueTXNID = reply.otpDetails?.UniqueTXNID;
      keepDelivery(reply);
      purpose.sent?.(reply);
      return text;
    }
    if (purpose.wrongPin && reply?.loginResponse?.status === 'false') {
      await purpose.wrongPin(reply.loginResponse);
      return null;
    }
    await tell('PLQ-ERROR-001', proofRefusal(body));
    notSent?.();
    return undefined;
  }

  async function check(typed: string, isLast: boolean): Promise<'accepted' | 'again' | 'ended'> {
    const { mobileNo, custId } = Qzr.regn;
    const reply = await callBank(checkProofOtp, {
      otpvalreq: { mobileNo, custId, otp: typed },
      ...purpose.check(),
      ...(UniqueTXNID && { UniqueTXNID }),
    });
    if (!reply) return 'ended';
    const verdict = judgeOtp(reply, isLast);
    if (verdict === 'accepted') {
      purpose.accepted(reply);
      return verdict;
    }
    await tell(...verdict.notice);
    if (verdict.next === 'exhausted') purpose.exhausted?.();
    return verdict.next === 'again' ? 'again' : 'ended';
  }

  return { request, resend: otp.resend, verify: otp.verify };
}

function keepDelivery({ custId, emailid, MobileNumber, otpmode, AutoreadEnable }: SentOtp): void {
  const readsOtp = AutoreadEnable || bank.readsOtp;
  store('AUTOREADFUNCTION', readsOtp);
  const { regn } = Qzr;
  regn.custId = custId;
  regn.eMail = emailid ?? '';
  regn.mobileNo = numberOf(MobileNumber);
  regn.deliveryMode = otpmode ?? '';
}

const numberOf = (sentTo?: string): string => sentTo || Qzr.regn.mobileNo;

/** Returns where an OTP goes, or undefined after telling the customer why there is none. */
async function announce({
  otpmode = '',
  MobileNumber,
  emailid = '',
  otpDetails = { status: 'failure' },
}: SentOtp): Promise<string | undefined> {
  const { status, errormessage, response, DispMessage } = otpDetails;
  const refusal = refusalToSend(response);
  // Some of the bank's workflows leave out here that all is well, or spell it differently.
  const verdict = meant(status, statuses, 'failure');
  if ((verdict && verdict !== 'success') || refusal) {
    await tell('PLQ-ERROR', (verdict === 'failure' ? errormessage : refusal) || 'OTP failed.');
    return undefined;
  }
  const address = `sent to your registered ${otpDestination(otpmode, numberOf(MobileNumber), emailid)}`;
  if (isResent()) await tell('PLQ-INFO-001', DispMessage || `OTP has been ${address}`);
  return DispMessage || `Please enter the One Time Password (OTP) ${address}`;
}

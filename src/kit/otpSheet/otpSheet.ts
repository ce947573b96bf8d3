import { fernlight } from '../../runtime/namespace';
import { setText, typedIn } from '../../runtime/page/text';
import { retrieve, store } from '../../runtime/store';
import { markField } from '../../runtime/validation/marks';
import { callBank, type FailureRules } from '../../shell/callBank';
import type { CredentialFailure } from '../../shell/credentials/failureTable';
import { watchScreen } from '../../shell/page';
import { showErrorBox } from '../../shell/patterns';
import { tell } from '../../shell/question';
import { mayResend, waitForOtp } from '../countdown/countdown';
import { closeSheet, openSheet } from '../sheet/sheet';
import { otpField, otpSheet, otpText, otpWait } from './ids';
import { judgeOtp, refusalToSend } from './verdicts';

/** What the bank says when it has sent an OTP, beside the customer's data. */
export interface SentOtp {
  custId: string;
  emailid?: string;
  MobileNumber?: string;
  otpmode?: string;
  AutoreadEnable?: string;
  otpDetails?: {
    status?: string;
    errormessage?: string;
    /** The text service's own words; empty or its thanks when all is well. */
    response?: string;
    DispMessage?: string;
    UniqueTXNID?: string;
  };
}

/** What a customer without a session wants an OTP for. */
export interface OtpPurpose<Sent extends SentOtp = SentOtp> {
  /** The request that makes the bank send an OTP. */
  request(): object;
  /** Comes back with the reply to that; the service's name when left out. */
  callId?: string;
  /** What goes to the bank with the OTP. */
  check(): object;
  /** Keeps what the bank's reply to the request tells of the customer. */
  sent?(reply: Sent): void;
  // biome-ignore lint/suspicious/noExplicitAny: the reply carries settings for the steps that follow.
  accepted(reply: any): void;
  /** The customer has used up his tries. */
  exhausted?(): void;
  /** Replaces messages for a request that fails. */
  failure?: FailureRules;
  /** The request carried a PIN, and the bank refuses that. */
  wrongPin?(refusal: CredentialFailure): void;
  /** The request has failed otherwise, and the customer has read why. */
  notSent?(): void;
  /** However it ends, nobody will ask for another OTP. What was kept for that can go. */
  ended?(): void;
}

const resends = 2;

/** Makes an `OtpSheet` work. A screen makes one at every opening. */
export function defineOtpSheet<Sent extends SentOtp>(purpose: OtpPurpose<Sent>) {
  /** The bank has sent an OTP that can still be typed. */
  let isSent = false;

  async function request(): Promise<void> {
    const { common } = fernlight.app;
    store('TRANSACTIONUNIQUEID', '');
    common.setemptybeforeotp();
    common.startsmslistener();
    const { callId, failure, notSent } = purpose;
    const options = { callId, paint: true, failure, afterFailure: notSent };
    const hasLeft = watchScreen();
    const body = await callBank('PreLoginWorkflowWrapper', purpose.request(), options);
    if (!body || hasLeft()) return;
    const reply = body.userRegnRes;
    if (reply?.status === 'success') {
      keepDelivery(reply);
      purpose.sent?.(reply);
      isSent = await announce(reply.otpDetails);
      if (isSent) {
        open();
        fillFromSms();
      } else {
        purpose.ended?.();
      }
    } else if (purpose.wrongPin && reply?.loginResponse?.status === 'false') {
      purpose.wrongPin(reply.loginResponse);
    } else {
      await tell('PLQ-ERROR-001', refusalText(body));
      notSent?.();
    }
  }

  function open(): void {
    // Only the customer's own closing is heard: `closeMeanwhile` is for what goes on.
    document.getElementById(otpSheet)!.onclose = () => purpose.ended?.();
    openSheet(otpSheet);
  }

  /** Brings the sheet back for the OTP that the customer has closed it on. Answers false when there is none. */
  function reopen(): boolean {
    if (isSent) open();
    return isSent;
  }

  function closeMeanwhile(): void {
    document.getElementById(otpSheet)!.onclose = null;
    closeSheet(otpSheet);
  }

  /** Another OTP; the page hides the control when the last one is on its way. */
  async function resend(): Promise<void> {
    if (!(await mayResend('silent'))) return;
    closeMeanwhile();
    await request();
  }

  async function verify(): Promise<void> {
    const otp = typedIn(otpField);
    emptyField();
    store('AUTOREADOTPVALUE', '');
    if (otp.length < 8 || !QzrPattern.number.test(otp)) {
      markField(document.getElementById(otpField), true);
      showErrorBox(`${otpField}_error`, 'SHOW', 'Please enter a valid OTP.');
      return;
    }
    closeMeanwhile();
    if (await check(otp)) open();
    else purpose.ended?.();
  }

  /** Lets the bank judge an OTP. Answers whether the customer may try another. */
  async function check(otp: string): Promise<boolean> {
    const { mobileNo, custId } = Qzr.regn;
    const UniqueTXNID = retrieve('TRANSACTIONUNIQUEID');
    gOTPConfirm += 1;
    const hasLeft = watchScreen();
    const reply = await callBank(
      'PreLoginWorkflowWrapper',
      { otpvalreq: { mobileNo, custId, otp }, ...purpose.check(), ...(UniqueTXNID && { UniqueTXNID }) },
      { paint: true },
    );
    if (!reply || hasLeft()) return false;
    const verdict = judgeOtp(reply, gOTPConfirm >= gNoOTPConfirm);
    if (verdict === 'accepted') {
      purpose.accepted(reply);
      return false;
    }
    await tell(...verdict.notice);
    if (verdict.next === 'exhausted') purpose.exhausted?.();
    return verdict.next === 'again';
  }

  return { request, reopen, resend, verify };
}

function emptyField(): void {
  const field = document.getElementById(otpField) as HTMLInputElement;
  field.value = '';
  field.blur();
}

// biome-ignore lint/suspicious/noExplicitAny: a refusal can stand in several places.
function refusalText({ userRegnRes, status, errorcode, errormessage }: any): string {
  if (userRegnRes?.status === 'failure' && userRegnRes.error) return userRegnRes.result;
  if (status === 'failure' && errorcode === 'VYL-ACTIONS-ERR' && errormessage) return errormessage;
  return 'Unable to process your request. Please try again.';
}

function keepDelivery({ custId, emailid, MobileNumber, otpmode, AutoreadEnable, otpDetails }: SentOtp): void {
  const readsOtp = AutoreadEnable || Qzr.autoreadenable;
  store('TRANSACTIONUNIQUEID', otpDetails?.UniqueTXNID ?? '');
  store('AUTOREADFUNCTION', readsOtp);
  Object.assign(Qzr.regn, {
    custId,
    eMail: emailid ?? '',
    mobileNo: MobileNumber || Qzr.regn.mobileNo,
    deliveryMode: otpmode ?? '',
    isAutoOTPreadenable: readsOtp,
  });
}

/** Says where an OTP goes, or why there is none. Answers whether it is on its way. */
async function announce({
  status,
  errormessage,
  response,
  DispMessage,
}: NonNullable<SentOtp['otpDetails']> = {}): Promise<boolean> {
  const refusal = refusalToSend(response);
  if (status !== 'success' || refusal) {
    await tell('PLQ-ERROR', (status === 'failure' ? errormessage : refusal) || 'OTP failed.');
    return false;
  }
  const { deliveryMode, mobileNo, eMail } = Qzr.regn;
  const address = `sent to your registered ${fernlight.app.getOTPMessage(deliveryMode, mobileNo, eMail)}`;
  setText(otpText, DispMessage || `Please enter the One Time Password (OTP) ${address}`);
  waitForOtp(otpWait, { resends });
  if (gOTPRetry > 0) await tell('PLQ-INFO-001', DispMessage || `OTP has been ${address}`);
  return true;
}

/** The SMS may have been faster than the bank's reply. */
function fillFromSms(): void {
  const otp = retrieve('AUTOREADOTPVALUE');
  const field = document.getElementById(otpField) as HTMLInputElement;
  if (otp && retrieve('AUTOREADFUNCTION') === 'Y' && !field.value) field.value = otp;
}

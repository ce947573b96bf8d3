import { type AuthorisedService, sendOtp, sendOtpBeforeLogin } from '../../bank/authorisation.ts';
import { wrongPin } from '../../bank/paid.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { callBank } from '../../shell/callBank.ts';
import { onLeaving } from '../../shell/leaving.ts';
import { tell } from '../../shell/question.ts';
import { waitForOtp } from '../countdown/countdown.ts';
import { keepFormerOtp, mayResend } from '../otpSheet/tries.ts';
import { enteredDigits, hasOtp, inPanel, writeDigits } from './entry.ts';
import { sendOnce } from './sendOnce.ts';

const otpWait = { link: 'auth_resend_otp', timer: 'auth_otp_timer', status: 'auth_otp_lbl' };

interface Session {
  /** What the resend link runs. */
  resend: string;
  customerId(): string;
  /** Has the bank send an OTP. `callId` comes back with the reply. */
  sendOtp(request: object | undefined, callId: string): ReturnType<typeof askAfterLogin>;
}

function askAfterLogin(request: object | undefined, callId: string) {
  const appVersion = fernlight.plugin.getAppversion();
  return callBank(sendOtp, request ? { threeFactorAuthReq: { ...request, appVersion } } : {}, { callId });
}

/** A customer authorises after login, or as the payer of a payment before it. */
export const afterLogin: Session = {
  resend: 'MpinOtpAuth.TOOtpRegen',
  customerId: () => Qzr.custDetails.custId,
  sendOtp: askAfterLogin,
};
export const beforeLogin: Session = {
  resend: 'MpinOtpAuth.TOOtpPreLoginRegen',
  customerId: () => Qzr.prelogin.custId,
  sendOtp: (request, callId) => {
    const body = { custId: Qzr.prelogin.custId, ...(request && { threeFactorAuthReq: request }) };
    return callBank(sendOtpBeforeLogin, body, { callId });
  },
};

/**
 * Asks the bank to send an OTP for a request. A resend without a request is for the same one as the last OTP. `open`
 * runs once the OTP is on its way.
 */
export async function askOtp(
  session: Session,
  callId: string,
  request?: object,
  open = () => {},
): Promise<void> {
  if (request) {
    Qzr.mpinOTPAuth.checksum = '';
    store('TRANSACTIONUNIQUEID', '');
    writeDigits('mpin', '');
    store('TRANSACTIONCHECKSUMREQ', JSON.stringify(request));
    // It may hold secrets, and the panel isn't always closed before the customer is led elsewhere.
    onLeaving(() => store('TRANSACTIONCHECKSUMREQ', ''));
  }
  writeDigits('otp', '');
  const kept = retrieve('TRANSACTIONCHECKSUMREQ');
  fernlight.app.startsmslistener();
  const reply = await session.sendOtp(request ?? (kept ? JSON.parse(kept) : undefined), callId);
  if (!reply) {
    // The previous OTP may still arrive, and stays valid.
    if (!request) {
      writeDigits('otp', '');
      keepFormerOtp(otpWait.status);
    }
    return;
  }
  Qzr.mpinOTPAuth.checksum = reply.checksum ?? '';
  // A resend may come without an ID, as the transaction is the same.
  if (reply.UniqueTXNID) store('TRANSACTIONUNIQUEID', reply.UniqueTXNID);
  countToResend(session);
  open();
}

function countToResend(session: Session): void {
  inPanel(otpWait.link)?.setAttribute('data-run', session.resend);
  waitForOtp(otpWait, { isHere: hasOtp });
}

/** The OTP hasn't come, or is no longer valid. The customer can get two more. */
export async function resendOtp(ask: () => void): Promise<void> {
  if (!(await mayResend())) return;
  fernlight.app.showErrorBox('ERROR_BOX', 'HIDE');
  ask();
}

/**
 * Sends a request with the MPIN and the OTP that authorise it. `take` gets the service's answer, or undefined if none
 * came, although the bank may have carried out the request. It doesn't run if the bank refuses the MPIN or the OTP:
 * the customer can try again.
 */
export async function sendAuthorised(
  session: Session,
  { name, callId }: { name: string; callId: string },
  request: object,
  take: (answer?: unknown) => unknown,
): Promise<void> {
  const protect = (digits: string) => fernlight.app.common.getEncryptedPinValue(digits, session.customerId());
  const { checksum = '' } = Qzr.mpinOTPAuth;
  const transactionId = retrieve('TRANSACTIONUNIQUEID');
  const threeFactorAuthReq = {
    ...(transactionId && { UniqueTXNID: transactionId }),
    PinNo: protect(enteredDigits('mpin')),
    OTP: protect(enteredDigits('otp')),
    ...request,
  };
  const hasLeft = watchScreen();
  // An OTP that was read from an SMS is used up now.
  store('AUTOREADOTPVALUE', '');
  const authorised: AuthorisedService = { name };
  const body = { threeFactorAuthReq, checksum };
  const sent = await sendOnce(authorised, body, { callId }, session.customerId);
  if (!sent) return;
  const { loginResponse, transferresponse, errorMessage } = sent.reply?.threeFactorAuthRes ?? {};
  // Only an explicit refusal counts: a customer who types the MPIN again after a completed transfer sends it twice.
  const isPinWrong = String(loginResponse?.status) === 'false';
  const isRefused = isPinWrong || (errorMessage && !transferresponse);
  if (!isRefused) take(transferresponse);
  else if (hasLeft()) take({ status: 'failure', errormessage: errorMessage || wrongPin });
  else if (isPinWrong) fernlight.app.common.mpinFailureHandle(loginResponse, 'MpinOtpAuth.clearFieldMPIN');
  else {
    writeDigits('otp', '');
    await tell('PLQ-ERROR', errorMessage);
  }
}

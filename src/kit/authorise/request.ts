import { type AuthorisedService, sendOtp, sendOtpBeforeLogin } from '../../bank/authorisation.ts';
import { wrongPin } from '../../bank/paid.ts';
import type { ReplyOf } from '../../bank/service.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { store } from '../../runtime/store.ts';
import { explainRefusedPin } from '../../shell/credentials/failures.ts';
import { getEncryptedPinValue } from '../../shell/credentials/protection.ts';
import { listenForOtp } from '../../shell/device/otpReader.ts';
import { ofPage } from '../../shell/navigation/leaving.ts';
import { openHome } from '../../shell/navigation/page.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { waitForOtp } from '../countdown/countdown.ts';
import { askForResend, keepFormerOtp } from '../otpSheet/tries.ts';
import { digitsOf, emptyMpin, writeDigits } from './entry.ts';
import { wait } from './ids.ts';
import { sendOnce } from './sendOnce.ts';

/** A customer authorises after login, or as the payer of a payment before it. */
interface Customer {
  id(): string;
  /** Has the bank send an OTP for a request. `callId` comes back with the reply. */
  sendOtp(request: object, callId: string): Promise<ReplyOf<typeof sendOtp> | undefined>;
}

export const loggedInCustomer: Customer = {
  id: () => Qzr.custDetails.custId,
  async sendOtp(request, callId) {
    const appVersion = fernlight.plugin.getAppversion();
    return callBank(sendOtp, { threeFactorAuthReq: { ...request, appVersion } }, { callId });
  },
};
export const payerBeforeLogin: Customer = {
  id: () => Qzr.prelogin.custId,
  sendOtp: async (request, callId) =>
    callBank(sendOtpBeforeLogin, { custId: Qzr.prelogin.custId, threeFactorAuthReq: request }, { callId }),
};

/** An OTP, and what the bank wants back with its order. */
export interface OrderOtp {
  customer: Customer;
  request: object;
  checksum: string;
  transactionId: string;
}

/** The customer can ask for another one. */
const latest = ofPage<OrderOtp>();

/** The request was kept for another OTP, and may hold secrets such as the answer to a security question. */
export function forgetOtp(): void {
  latest.value = undefined;
}

/** Has the bank send an OTP for a request. Returns undefined if none is on its way. The customer knows why. */
export async function askForOtp(
  customer: Customer,
  request: object,
  callId: string,
): Promise<OrderOtp | undefined> {
  const otp = { customer, request, checksum: '', transactionId: '' };
  latest.value = otp;
  return (await askToSend(otp, callId)) ? otp : undefined;
}

/** The OTP hasn't come, or is no longer valid. The customer can get two more. */
export async function askAgain(): Promise<void> {
  const otp = latest.value;
  if (!otp || !(await askForResend()) || (await askToSend(otp))) return;
  // The previous OTP may still arrive, and stays valid.
  writeDigits('otp', '');
  keepFormerOtp(wait.status);
}

/** Has the bank send an OTP for the transaction. Returns false after telling the customer why there is none. */
async function askToSend(otp: OrderOtp, callId = ''): Promise<boolean> {
  writeDigits('otp', '');
  listenForOtp();
  const reply = await otp.customer.sendOtp(otp.request, callId).catch(async () => {
    await tell('QZR-ERR-MPINOTP');
    openHome();
  });
  if (!reply) return false;
  otp.checksum = reply.checksum ?? '';
  // Another one may come without an ID, as the transaction is the same.
  otp.transactionId = reply.UniqueTXNID || otp.transactionId;
  waitForOtp(wait);
  return true;
}

/**
 * Sends a request with the MPIN and the OTP in the panel, which authorise it. Returns the service's answer, or an empty
 * record if none came, although the bank may have carried out the request. Returns undefined if the bank refuses the MPIN
 * or the OTP, and the customer has read that: they can try again.
 */
export async function sendAuthorised(
  otp: OrderOtp,
  name: string,
  callId: string,
  request: object,
): Promise<{ reply?: unknown } | undefined> {
  const hasLeft = watchScreen();
  const sent = await sendEntry(otp, { name }, callId, request);
  if (!sent) return undefined;
  const { loginResponse, transferresponse: reply, errorMessage } = sent.reply?.threeFactorAuthRes ?? {};
  // Only an explicit refusal counts: a customer who types the MPIN again after a completed transfer sends it twice.
  const isPinWrong = loginResponse?.status === 'false';
  if (!isPinWrong && (reply || !errorMessage)) return { reply };
  if (hasLeft()) return { reply: { status: 'failure', errormessage: errorMessage || wrongPin } };
  if (isPinWrong) {
    emptyMpin();
    await explainRefusedPin('mpin', loginResponse);
  } else {
    writeDigits('otp', '');
    await tell('PLQ-ERROR', errorMessage);
  }
  return undefined;
}

/** Doesn't wait for the answer: a waiting function would keep what the customer has typed. */
function sendEntry(
  { customer, checksum, transactionId }: OrderOtp,
  service: AuthorisedService,
  callId: string,
  request: object,
) {
  const protect = (digits: string) => getEncryptedPinValue(digits, customer.id());
  const threeFactorAuthReq = {
    ...(transactionId && { UniqueTXNID: transactionId }),
    PinNo: protect(digitsOf('mpin')),
    OTP: protect(digitsOf('otp')),
    ...request,
  };
  // An OTP that was read from an SMS is used up now.
  store('AUTOREADOTPVALUE', '');
  return sendOnce(service, { threeFactorAuthReq, checksum }, { callId }, customer.id);
}

publish(fernlight.app, { MpinOtpAuth: { TOOtpRegen: askAgain } });

import { fernlight, publish } from '../../runtime/namespace';
import { typedIn } from '../../runtime/page/text';
import { watchScreen } from '../../shell/page';
import { tell } from '../../shell/question';
import { type AnswerRules, type Outcome, readOutcome } from '../authorise/outcome';
import { sendOnce } from '../authorise/sendOnce';
import { type SeenIn, showPlace, tellOutcome } from '../authorise/unseen';
import { emptyPin } from '../pinBoxes/pinBoxes';
import { closeSheet, openSheet } from '../sheet/sheet';
import { mpinField, mpinSheet } from './ids';

export function askMpin(): void {
  // An ended session never answers what was under way.
  globalThis.isServerCallInProgressMpin = false;
  emptyPin(mpinField);
  openSheet(mpinSheet);
}

/** The MPIN that the customer has typed. It leaves the page with this. */
export function takeMpin(): string {
  const mpin = typedIn(mpinField);
  emptyPin(mpinField);
  closeSheet(mpinSheet);
  return mpin;
}

interface MpinOrder extends AnswerRules {
  /** What does it; the bank's service requests unless given. */
  service?: string;
  /** Comes back with the reply; the service's name when left out. */
  callId?: string;
  /** For a reply that doesn't say in the usual way what came of the order. */
  // biome-ignore lint/suspicious/noExplicitAny: every service has an answer of its own shape.
  read?(reply: any): Outcome | undefined;
  /** Where the customer is led when the bank's answer is lost; to his balance on the dashboard unless given. */
  seenIn?: SeenIn;
}

/** A done order, and the bank's whole reply to it. */
// biome-ignore lint/suspicious/noExplicitAny: every service has an answer of its own shape.
type Done = Outcome & { reply: any };

/**
 * Orders something that the customer confirms with his MPIN alone. Answers what came of it, or nothing once he
 * knows why not; after a wrong MPIN he can type another. `request` is what the service gets beside the MPIN, or
 * makes its whole body where that is another.
 */
export async function orderWithMpin(
  mpin: string,
  request: object | ((mpin: string) => object),
  { service = 'ServiceReqTwofactorAuth', callId = service, read, seenIn, ...rules }: MpinOrder = {},
): Promise<Done | undefined> {
  if (globalThis.isServerCallInProgressMpin) return undefined;
  globalThis.isServerCallInProgressMpin = true;
  const hasLeft = watchScreen();
  const body =
    typeof request === 'function' ? request(mpin) : { twoFactorAuthReq: { PinNo: mpin, Request: request } };
  const sent = await sendOnce(service, body, { callId, paint: true });
  globalThis.isServerCallInProgressMpin = false;
  if (!sent) return undefined;
  const { reply } = sent;
  const outcome = reply && (read ? read(reply) : readOutcome(reply, rules));
  if (hasLeft() || !reply) {
    await tellOutcome(outcome, seenIn);
    if (!hasLeft()) showPlace(seenIn);
  } else if (!outcome) await tell('PLQ-ERROR', 'Something went wrong while fetching the details');
  else if (outcome.look !== 'failure') return { ...outcome, reply };
  else if (outcome.reason === 'pin failed') {
    const { loginResponse } = reply.twoFactorAuthRes ?? reply;
    fernlight.app.common.mpinFailureHandle(loginResponse, 'refreshOtpDiv');
  } else await (outcome.reason ? tell('PLQ-ERROR', outcome.reason) : tell('QZR-LOGIN-TECH'));
  return undefined;
}

/** A wrong MPIN brings the sheet back. */
const app = { refreshOtpDiv: askMpin };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../runtime/namespace' {
  interface App extends Published {}
}
declare global {
  /** A service has been ordered with the MPIN, and the bank hasn't answered. */
  var isServerCallInProgressMpin: boolean;
}

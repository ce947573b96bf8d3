import { fernlight } from '../../runtime/namespace';
import { typedIn } from '../../runtime/page/text';
import { callBank } from '../../shell/callBank';
import { tell } from '../../shell/question';
import { emptyPin } from '../pinBoxes/pinBoxes';
import { closeSheet, openSheet } from '../sheet/sheet';
import { mpinField, mpinSheet } from './ids';

export function askMpin(): void {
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

interface Answer {
  status: string;
  statusCode?: string;
  errorMsg?: string;
  error?: string;
  // biome-ignore lint/suspicious/noExplicitAny: the credential area knows its own shape.
  loginResponse?: any;
  response?: { TicketNumber?: string; Req_Ref_No?: string };
}

/**
 * Orders a service of the bank, confirmed with the MPIN. Answers what the bank has noted, or nothing once the
 * customer knows why not. `again` names the function that asks for the MPIN once more after a wrong one.
 */
export async function orderWithMpin(
  mpin: string,
  request: { ServiceName: string },
  again: string,
  callId = 'ServiceReqTwofactorAuth',
): Promise<NonNullable<Answer['response']> | undefined> {
  if (globalThis.isServerCallInProgressMpin) return undefined;
  globalThis.isServerCallInProgressMpin = true;
  const body = { twoFactorAuthReq: { PinNo: mpin, Request: request } };
  const reply = await callBank('ServiceReqTwofactorAuth', body, {
    callId,
    paint: true,
    failure: { otherStatus: ['QZR-LOGIN-TECH'] },
  });
  globalThis.isServerCallInProgressMpin = false;
  if (!reply) return undefined;
  const answer: Answer | undefined = reply.twoFactorAuthRes;
  if (!answer) await tell('PLQ-ERROR', 'Something went wrong while fetching the details');
  else if (answer.status === 'success' && answer.statusCode === '0') return answer.response ?? {};
  else if (answer.status === 'success') await tell('PLQ-ERROR', answer.errorMsg);
  else if (answer.error === 'pin failed') {
    fernlight.app.common.mpinFailureHandle(answer.loginResponse, again);
  } else await tell('QZR-LOGIN-TECH');
  return undefined;
}

declare global {
  /** A service has been ordered with the MPIN, and the bank hasn't answered. */
  var isServerCallInProgressMpin: boolean;
}

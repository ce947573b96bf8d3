import type { Outcome } from '../../kit/authorise/outcome.ts';
import { type OrderRules, sendOrder, tellRefusal } from '../../kit/authorise/sendOnce.ts';
import type { SeenIn } from '../../kit/authorise/unseen.ts';
import { orderWithMpin } from '../../kit/mpinSheet/mpinSheet.ts';
import { readInnerAnswer } from '../../runtime/server/usualForms.ts';
import { unFormatNumber } from '../../shell/amountTexts.ts';
import { reportTap } from '../../shell/analytics.ts';
import type { FailureRules } from '../../shell/callBank.ts';
import { tell } from '../../shell/question.ts';
import { type LimitType, limitKinds } from './limitKinds.ts';

/** A new limit that the customer has chosen, in rupees. */
export interface LimitChange {
  type: LimitType;
  from: string;
  to: string;
}

/** Hands a higher limit to the screen that checks the customer's debit card. */
export function handOverChange({ type, from, to }: LimitChange): void {
  const { key } = limitKinds.find((kind) => kind.type === type)!;
  Qzr.currentCTLScreen = `${key}IncreaseLimit`;
  Qzr.ChangeTransferLimitValue = { oldLimit: from, newLimit: to };
}

/** The change that was handed over last. */
export function changeInHand(): LimitChange | undefined {
  const kind = limitKinds.find(({ key }) => Qzr.currentCTLScreen === `${key}IncreaseLimit`);
  if (!kind) return undefined;
  const { oldLimit, newLimit } = Qzr.ChangeTransferLimitValue;
  return { type: kind.type, from: oldLimit, to: newLimit };
}

/** What else has shown that it is the customer: internet banking password, Aadhaar OTP or debit card. */
type Proof = 'IB' | 'AC' | 'DC';

const refused =
  'We are facing some technical difficulties in processing your request. Kindly try again later.';

/** Without records there are no limits, which can't be. */
export const limitFailure: FailureRules = {
  codes: { VYL_FM_EX_038: ['QZR-REX-0'], 'VYL-FM-EX-038': ['QZR-REX-0'] },
};

/** The service's answer stands in its reply as a text. Undefined when nobody can read it. */
export function readAnswer<Answer>(text = ''): Answer | undefined {
  try {
    return readInnerAnswer(text);
  } catch {
    return undefined;
  }
}

/** The bank takes whole rupees. */
function wholeRupees(amount: string): string {
  return unFormatNumber(amount).split('.')[0];
}

function requestFor({ type, from, to }: LimitChange, kind: 'Decrease' | 'Increase', proof: object): object {
  const Request = {
    InterfaceId: `${kind}Limit`,
    CustomerId: Qzr.custDetails.custId,
    CurrentLimit: wholeRupees(from),
    NewLimit: wholeRupees(to),
    TxnType: type,
    ...proof,
    LimitType: kind[0],
    Channel: 'MOBILE',
  };
  return { ChangeTransferLimit: { Request } };
}

interface ChangeReply {
  CTLResponse?: { Error?: string; Status?: string; Response?: string };
  loginResponse?: { RESULT?: string };
}

/** The answer is "Success", or "Failure~" with a reason behind it. */
function readChange({ CTLResponse: answer, loginResponse }: ChangeReply): Outcome {
  if (answer?.Error) return { look: 'failure', reason: answer.Error };
  const result = answer?.Status === 'Success' && readAnswer<{ Result: string }>(answer.Response)?.Result;
  const [outcome, reason] = String(result).split('~');
  if (outcome === 'Success') return { look: 'success' };
  return { look: 'failure', reason: reason || (!answer && loginResponse?.RESULT) || refused };
}

/** Where the customer finds what came of a change, or of his wish for a higher limit. */
export const seenInLimits: SeenIn = ['your transfer limits', 'ChangeTransferLimit'];

const rules: OrderRules = {
  callId: 'ChangeTransferLimit',
  failure: limitFailure,
  read: readChange,
  kind: 'change',
  seenIn: seenInLimits,
};

const report = () => reportTap('transfer_limit_success');

/** Has the bank lower a limit, for which the MPIN is enough. Answers false when the customer knows why it didn't. */
export async function lowerLimit(change: LimitChange, mpin: string): Promise<boolean> {
  report();
  const request = (PinNo: string) => requestFor(change, 'Decrease', { AuthType: 'mPIN', PinNo });
  const done = await orderWithMpin(mpin, request, { service: 'GetTransferLimit', ...rules });
  if (done) await tell('PLQ-INFORMATION', 'You have updated your new special daily limit.');
  return done !== undefined;
}

/** The same for a higher limit, which takes another proof. */
export async function raiseLimit(change: LimitChange, AuthType: Proof): Promise<boolean> {
  report();
  const done = await sendOrder('GetTransferLimit', requestFor(change, 'Increase', { AuthType }), rules);
  if (!done) return false;
  const isByCard = AuthType === 'DC';
  const text = isByCard ? 'Changes updated successfully.' : 'You have updated your new special daily limit.';
  await (done.look === 'failure' ? tellRefusal(done) : tell('PLQ-INFORMATION', text));
  return done.look !== 'failure';
}

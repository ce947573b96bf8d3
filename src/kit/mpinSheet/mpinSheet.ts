import type { Judged } from '../../bank/authorisation.ts';
import type { ChangeService } from '../../bank/service.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { explainRefusedPin } from '../../shell/credentials/failures.ts';
import { ofPage } from '../../shell/navigation/leaving.ts';
import { wrongMpin } from '../authorise/outcome.ts';
import { type Answered, type OrderRules, sendOrder, tellRefusal } from '../authorise/sendOnce.ts';
import { bringPiece } from '../page/bringPiece.ts';
import { emptyPin } from '../pinBoxes/pinBoxes.ts';
import { closeSheet, openSheet } from '../sheet/sheet.ts';
import { mpinField, mpinSheet } from './ids.ts';

/** Runs after the last digit. */
const typed = ofPage<() => void>();

/** Asks for the MPIN. Returns undefined if the customer closes the sheet. */
export function askMpin(): Promise<string | undefined> {
  bringPiece('mpin');
  emptyPin(mpinField);
  openSheet(mpinSheet);
  return new Promise((resolve) => {
    document.getElementById(mpinSheet)?.addEventListener('close', () => resolve(undefined), { once: true });
    typed.value = () => {
      typed.value = undefined;
      resolve(typedIn(mpinField));
      emptyPin(mpinField);
      closeSheet(mpinSheet);
    };
  });
}

/**
 * Asks for the MPIN, and sends the order that `body` makes with it. Doesn't wait for the bank's answer: a waiting function
 * keeps its variables, so the MPIN would stay in memory.
 */
async function sendWithMpin<Request extends object, Reply>(
  service: ChangeService<Request, Reply>,
  body: (mpin: string) => NoInfer<Request>,
  rules: OrderRules,
): Promise<Answered<Reply> | undefined> {
  const mpin = await askMpin();
  return mpin ? sendOrder(service, body(mpin), rules) : undefined;
}

type MpinOrder<Reply> = OrderRules & {
  service: ChangeService<object, Reply>;
  /** The screen shows a refusal itself, so refusals are returned too. */
  showsRefusal?: boolean;
};

/**
 * Orders something that the customer confirms with the MPIN alone. Returns the outcome, or undefined once the
 * customer knows why there is none. After a wrong MPIN, they can type another. `request` is sent besides the MPIN; a
 * function makes the whole body.
 */
export async function orderWithMpin<Reply>(
  request: object | ((mpin: string) => object),
  { service, showsRefusal = false, ...rules }: MpinOrder<Reply>,
): Promise<Answered<Reply> | undefined> {
  const body = (mpin: string) =>
    typeof request === 'function' ? request(mpin) : { twoFactorAuthReq: { PinNo: mpin, Request: request } };
  const answered = await sendWithMpin(service, body, rules);
  if (!answered) return undefined;
  const { verdict, reason, reply } = answered;
  if (verdict === 'failure' && reason === wrongMpin) {
    const { twoFactorAuthRes, loginResponse } = reply as Judged;
    const failure = twoFactorAuthRes?.loginResponse || loginResponse;
    const mayTryAgain = await explainRefusedPin('mpin', failure);
    return mayTryAgain ? orderWithMpin(request, { service, showsRefusal, ...rules }) : undefined;
  }
  if (verdict !== 'failure' || showsRefusal) return answered;
  await tellRefusal(answered);
  return undefined;
}

export const mpinTyped = (): void => typed.value?.();

publish(fernlight.app, { mpinTyped });

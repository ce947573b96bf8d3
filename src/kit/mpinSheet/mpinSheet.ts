import type { Judged } from '../../bank/authorisation.ts';
import type { ChangeService } from '../../bank/service.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { ofPage } from '../../shell/leaving.ts';
import { wrongMpin } from '../authorise/outcome.ts';
import { type Answered, type OrderRules, sendOrder, tellRefusal } from '../authorise/sendOnce.ts';
import { bringPiece } from '../page/bringPiece.ts';
import { emptyPin } from '../pinBoxes/pinBoxes.ts';
import { closeSheet, openSheet } from '../sheet/sheet.ts';
import { mpinField, mpinSheet } from './ids.ts';

/** What the last digit starts. */
const typed = ofPage<() => void>();

/** Asks for the MPIN. Returns undefined if the customer closes the sheet. */
export function askMpin(): Promise<string | undefined> {
  bringPiece('mpin');
  emptyPin(mpinField);
  openSheet(mpinSheet);
  return new Promise((resolve) => {
    document.getElementById(mpinSheet)?.addEventListener('close', () => resolve(undefined), { once: true });
    typed.value = () => {
      resolve(typedIn(mpinField));
      emptyPin(mpinField);
      closeSheet(mpinSheet);
    };
  });
}

type MpinOrder = OrderRules & {
  service: ChangeService;
  /** The screen shows a refusal itself, so refusals are returned too. */
  showsRefusal?: boolean;
};

/**
 * Orders something that the customer confirms with the MPIN alone. Returns the outcome, or undefined once the
 * customer knows why there is none. After a wrong MPIN, they can type another. `request` is sent besides the MPIN; a
 * function makes the whole body.
 */
export async function orderWithMpin(
  request: object | ((mpin: string) => object),
  { service, showsRefusal = false, ...rules }: MpinOrder,
): Promise<Answered | undefined> {
  const mpin = await askMpin();
  if (!mpin) return undefined;
  const body =
    typeof request === 'function' ? request(mpin) : { twoFactorAuthReq: { PinNo: mpin, Request: request } };
  const answered = await sendOrder(service, body, rules);
  if (!answered) return undefined;
  const { verdict, reason, reply } = answered;
  if (verdict === 'failure' && reason === wrongMpin) {
    const { twoFactorAuthRes, loginResponse } = reply as Judged;
    const failure = twoFactorAuthRes?.loginResponse || loginResponse;
    const mayTryAgain = await fernlight.app.common.mpinFailureHandle(failure, '');
    return mayTryAgain ? orderWithMpin(request, { service, showsRefusal, ...rules }) : undefined;
  }
  if (verdict !== 'failure' || showsRefusal) return answered;
  await tellRefusal(answered);
  return undefined;
}

publish(fernlight.app, { mpinTyped: (): void => typed.value?.() });

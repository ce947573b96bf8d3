import type { Said } from '../bank/service.ts';
import { watchScreen } from '../runtime/loader/watch.ts';
import { rupees } from './amountTexts.ts';
import { encSqlliteData } from './credentials/protection.ts';
import { ofPage, onLeaving } from './leaving.ts';
import { hundredths } from './moneySums.ts';
import { outcomeRead } from './orders.ts';
import { ask, tell } from './question.ts';
import { belongsTo } from './session/owners.ts';

/*
 * Other apps, codes, the shopping portal and the credit card's page ask for payments. On a slow line, customers go back
 * there and ask again. That is still one order: it is paid once, and everyone who asks for it gets the same outcome.
 */

export interface AskedPayment {
  /** The payee's address, or whatever else the money goes to, and its name for the customer. */
  payee: string;
  name: string;
  /** Empty if the customer decides. */
  amount: string;
  /** The payee's number for the order. Without one, the same request may be a second order. */
  order?: string;
}

interface Known {
  /** A payment that was given up or refused is free: it can be opened again. */
  state: 'open' | 'sent' | 'paid' | 'unknown' | 'free';
  isNumbered: boolean;
  /** Repeats the outcome to an app or a shop that asks again. */
  tellAsker?: () => void;
}

/** Outlives the session, as a shop may ask again later. So the keys are encrypted, and say nothing about the customer. */
const known = new Map<string, Known>();
belongsTo('customer', {
  forget() {
    for (const [key, own] of known) {
      own.tellAsker = undefined;
      if (own.state === 'sent') own.state = 'unknown';
      // By then, the same request without a number is probably a new order.
      if (!own.isNumbered) known.delete(key);
    }
  },
});

const keyOf = ({ payee, amount, order = '' }: AskedPayment): string =>
  encSqlliteData(JSON.stringify([payee.toLowerCase(), order, hundredths(amount) || 0]));

export const isSamePayment = (one: AskedPayment, other: AskedPayment): boolean => keyOf(one) === keyOf(other);

const ofThisPage = ofPage<Known>();

/** The page that pays it has opened. `givenUp` runs if the customer leaves without paying. */
export function beginPayment(asked: AskedPayment, givenUp?: () => void): void {
  const own: Known = { state: 'open', isNumbered: Boolean(asked.order) };
  known.set(keyOf(asked), own);
  ofThisPage.value = own;
  onLeaving(() => {
    if (own.state !== 'open') return;
    own.state = 'free';
    givenUp?.();
  });
}

/** The page sends an order. Call the returned function once there is an answer, whatever it says. */
export function noteSending(): () => void {
  const own = ofThisPage.value;
  const hasLeft = watchScreen();
  // What the page sends after its payment is another order. It must not make the payment free again.
  if (own?.state !== 'open' && own?.state !== 'free') return () => {};
  own.state = 'sent';
  return () => {
    // The bank may only have refused the MPIN.
    if (own.state === 'sent') own.state = hasLeft() ? 'free' : 'open';
  };
}

/** The outcome is known, or will never be if there is none. */
export function settlePayment(
  asked: AskedPayment,
  outcome?: Pick<Said, 'verdict' | 'isPaid'>,
  tellAsker?: () => void,
): void {
  const own = known.get(keyOf(asked)) ?? { isNumbered: Boolean(asked.order) };
  const isRefused = outcome?.verdict === 'failure' && !outcome.isPaid;
  const isPaid = outcome?.isPaid || outcome?.verdict === 'success';
  const state = isRefused ? 'free' : isPaid ? 'paid' : 'unknown';
  known.set(keyOf(asked), Object.assign(own, { state, tellAsker } as const));
}

/** Whether the customer has this payment before them, or has just sent it. They will see what comes of it. */
export function isInHand(asked: AskedPayment): boolean {
  const state = known.get(keyOf(asked))?.state;
  return state === 'open' || state === 'sent';
}

/** Waits until a payment can open. Returns whether it should. If it has been made before, the customer knows. */
export async function isWanted(asked: AskedPayment): Promise<boolean> {
  if (isInHand(asked)) return false;
  await outcomeRead();
  const { state = 'free', tellAsker } = known.get(keyOf(asked)) ?? {};
  if (isInHand(asked)) return false;
  const { name, amount, order } = asked;
  const isFixed = hundredths(amount) > 0;
  // The code on a shop's counter serves for any payment.
  if (state === 'free' || !(isFixed || order)) return true;
  const payment = `payment ${isFixed ? `of ${rupees(amount)} ` : ''}to ${name}`;
  const news =
    state === 'paid'
      ? `Your ${payment} has already been made.`
      : `We don't know yet whether your ${payment} has arrived.`;
  if (!order && (await ask(`${news} Do you want to pay again?`))) {
    known.delete(keyOf(asked));
    return true;
  }
  tellAsker?.();
  if (order)
    await tell('PLQ-INFORMATION', state === 'paid' ? news : `${news} Please don't pay again until then.`);
  return false;
}

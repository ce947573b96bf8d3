import type { Verdict } from '../../bank/service.ts';
import { ofPage, onLeaving } from '../navigation/leaving.ts';
import { belongsTo } from '../session/owners.ts';

/*
 * Another app or the shopping portal asks for a payment, and waits for one answer. On a slow line it asks twice. That
 * is still one payment as long as the customer has it in hand: before them, or on its way to the bank.
 */

interface AskedPayment {
  id: string;
  /** Answers the request. Without a verdict, the customer hasn't paid. */
  answer(verdict?: Verdict, reply?: unknown): void;
  isOnItsWay?: boolean;
}

const inHand = new Map<string, AskedPayment>();
belongsTo('customer', { forget: () => inHand.clear() });
const opened = ofPage<AskedPayment>();

export const isInHand = (id: string): boolean => inHand.has(id);

export const isOnItsWay = (id: string): boolean => inHand.get(id)?.isOnItsWay === true;

/** The page of a payment has opened. */
export function beginPayment(id: string, answer: AskedPayment['answer']): void {
  const asked: AskedPayment = { id, answer };
  inHand.set(id, asked);
  opened.value = asked;
  onLeaving(() => {
    if (!asked.isOnItsWay) giveUp(asked);
  });
}

function giveUp({ id, answer }: AskedPayment): void {
  if (inHand.delete(id)) answer();
}

/** The bank has answered. Without an outcome, nobody knows whether the customer has paid, so there is no answer. */
export function settlePayment(id: string, outcome?: { verdict: Verdict }, reply?: unknown): void {
  const asked = inHand.get(id);
  inHand.delete(id);
  if (outcome) asked?.answer(outcome.verdict, reply);
}

/** The page sends an order. Call the returned function when that has ended, with false if the bank hasn't taken it. */
export function noteSending(): (isTaken: boolean) => void {
  const asked = opened.value;
  if (!asked) return () => {};
  asked.isOnItsWay = true;
  return (isTaken) => {
    asked.isOnItsWay = false;
    // On its page, the customer can send it again.
    if (!isTaken && opened.value !== asked) giveUp(asked);
  };
}

import { waitForever } from '../../runtime/loader/watch.ts';
import { isUnanswered } from '../../runtime/messageBox.ts';
import { isInFront } from '../../runtime/page/visibility.ts';
import { isFromEndedSession, sessionMark } from '../../runtime/server/mark.ts';
import { isBusy } from '../busy.ts';
import { onLeaving } from '../navigation/leaving.ts';

/*
 * Notifications, links, payments of other apps and questions about the session come at any moment. They wait for an order
 * that is on its way: the customer should see what becomes of it.
 */

const underWay = new Set<object>();
/** Where customers see what became of their latest order, and the message that tells it. */
let latest: { place: string; message?: HTMLDialogElement } | undefined;
/** Called once no order is on its way any more. */
let waiting: (() => void)[] = [];

export const isOrderUnderWay = (): boolean => underWay.size > 0;

/**
 * An order leaves, or a logout is confirmed. Call the returned function once it is answered. Leaving the page does that
 * too, as the customer reads the outcome wherever they are.
 */
export function announceOrder(): () => void {
  const order = {};
  underWay.add(order);
  const answered = () => {
    if (!underWay.delete(order) || isOrderUnderWay()) return;
    latest = undefined;
    const due = waiting;
    waiting = [];
    for (const resume of due) resume();
  };
  onLeaving(answered);
  return answered;
}

/** Something changes at the bank: customers see it in this place. `message` tells them. */
export function noteOutcome(place: string, message?: HTMLDialogElement | null): void {
  latest = { place, message: message ?? undefined };
}

const isMessageUnread = (): boolean => latest?.message !== undefined && isUnanswered(latest.message);

/** Where to look for the outcome of an order, if it isn't known yet or the customer hasn't read it. */
export const unreadOutcome = (): string | undefined =>
  isOrderUnderWay() || isMessageUnread() ? latest?.place : undefined;

/** The time between two looks at whether something is still open or on its way. */
export const pause = (): Promise<void> => new Promise((resolve) => setTimeout(resolve, 300));

/** Waits until the customer has read a message about an order, which a question of the session may have covered. */
export async function messageRead(): Promise<void> {
  const session = sessionMark();
  while (isMessageUnread()) await pause();
  await onlyIn(session);
}

/** Announces an order that the customer has confirmed, while the phone still finds out something for it. */
export async function whileOrdering<Answer>(order: () => Promise<Answer>): Promise<Answer> {
  const answered = announceOrder();
  try {
    return await order();
  } finally {
    answered();
  }
}

/** Waits for the answer to an order that is on its way. */
export async function orderAnswered(): Promise<void> {
  const session = sessionMark();
  if (isOrderUnderWay()) await new Promise<void>((resolve) => waiting.push(resolve));
  await onlyIn(session);
}

/** Waits until the customer has also read the outcome: its message, or the result, which they leave. */
export async function outcomeRead(): Promise<void> {
  if (!isOrderUnderWay() && !isMessageUnread()) return;
  const session = sessionMark();
  await orderAnswered();
  do await pause();
  while (isOrderUnderWay() || isBusy() || document.querySelector('dialog[open], #popup_container'));
  // A list where a single tap orders something stays open after the order, and needn't be left.
  const isAtOrder = ['confirm', 'authorise', 'result'].some(isInFront);
  if (isAtOrder) await new Promise<void>((resolve) => onLeaving(() => resolve()));
  await onlyIn(session);
}

/** Also waits until the customer isn't authorising anything. For questions that come without a tap. */
export async function orderLeft(): Promise<void> {
  await outcomeRead();
  if (!isInFront('authorise') && !document.querySelector('dialog.sheet[open]')) return;
  await pause();
  await orderLeft();
}

/**
 * Never returns if the session has ended. A question about it is pointless by then, and the next login follows a link
 * that has waited.
 */
async function onlyIn(session: number): Promise<void> {
  if (isFromEndedSession(session)) await waitForever();
}

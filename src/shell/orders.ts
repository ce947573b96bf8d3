import { fernlight } from '../runtime/namespace.ts';
import { isFromEndedSession, sessionMark } from '../runtime/server/mark.ts';
import { isBusy } from './busy.ts';
import { onLeaving } from './leaving.ts';

/*
 * Notifications, links, payments of other apps and questions about the session come at any moment. They wait for an order
 * that is on its way: the customer should see what becomes of it.
 */

const underWay = new Set<object>();
let waiting: (() => void)[] = [];

/**
 * An order leaves, or a logout is confirmed. The function that this returns tells that it is answered. Nothing waits any
 * longer once the page is left: the outcome is told wherever the customer is.
 */
export function announceOrder(): () => void {
  const order = {};
  underWay.add(order);
  const answered = () => {
    if (!underWay.delete(order) || isOrderUnderWay()) return;
    const due = waiting;
    waiting = [];
    for (const resume of due) resume();
  };
  onLeaving(answered);
  return answered;
}

/** The customer has confirmed an order, and the phone has something to find out before it leaves. */
export async function whileOrdering<Answer>(order: () => Promise<Answer>): Promise<Answer> {
  const answered = announceOrder();
  try {
    return await order();
  } finally {
    answered();
  }
}

export const isOrderUnderWay = (): boolean => underWay.size > 0;

/** Waits for the answer to an order that is on its way. */
export const orderAnswered = (): Promise<void> => inSession(answer());

/** Waits until the customer has also read the outcome: its message, or the result, which they leave. */
export const outcomeRead = (): Promise<void> => inSession(reading());

/**
 * Never ends if the session does. A question about it is pointless by then, and the next login follows a link that has
 * waited.
 */
async function inSession(wait: Promise<void>): Promise<void> {
  const session = sessionMark();
  await wait;
  if (isFromEndedSession(session)) await new Promise(() => {});
}

async function answer(): Promise<void> {
  if (isOrderUnderWay()) await new Promise<void>((resolve) => waiting.push(resolve));
}

async function reading(): Promise<void> {
  if (!isOrderUnderWay()) return;
  await answer();
  do await new Promise((resolve) => setTimeout(resolve, 300));
  while (isOrderUnderWay() || isBusy() || document.querySelector('dialog[open]'));
  if (isAtOrder()) await new Promise<void>((resolve) => onLeaving(() => resolve()));
}

/** Lists, where a single tap orders something, stay open after the order. */
function isAtOrder(): boolean {
  const page = document.getElementById(fernlight.data.scrdiv);
  return ['confirm', 'authorise', 'result'].some((view) =>
    page?.querySelector(`.view[data-view~="${view}"]:not(.dispnone)`),
  );
}

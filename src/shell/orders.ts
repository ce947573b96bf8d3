import { onLeaving } from './leaving.ts';
import { belongsTo } from './session/owners.ts';

/*
 * Notifications, links, payments of other apps and questions about the session come at any moment. They wait for an order
 * that is on its way: the customer should see what becomes of it.
 */

const underWay = new Set<object>();
let waiting: (() => void)[] = [];

/** An order leaves, or a logout is confirmed. The function that this returns tells that it is answered. */
export function announceOrder(): () => void {
  const order = {};
  underWay.add(order);
  return () => {
    underWay.delete(order);
    if (!isOrderUnderWay()) goOn();
  };
}

function goOn(): void {
  underWay.clear();
  const due = waiting;
  waiting = [];
  for (const resume of due) resume();
}
belongsTo('customer', { forget: goOn });

export const isOrderUnderWay = (): boolean => underWay.size > 0;

/** Waits for the answer to an order that is on its way. */
export const orderAnswered = (): Promise<void> =>
  new Promise((resolve) => {
    if (isOrderUnderWay()) waiting.push(resolve);
    else resolve();
  });

/** Waits until the customer has also read the outcome, and leaves its page. */
export async function outcomeRead(): Promise<void> {
  if (!isOrderUnderWay()) return;
  await orderAnswered();
  await new Promise<void>((resolve) => onLeaving(() => resolve()));
}

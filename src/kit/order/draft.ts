import { loader } from '../../runtime/namespace.ts';
import { belongsTo } from '../../shell/session/owners.ts';

/** Empty the orders of the last screen. Its script stays in memory when it is left; the customer's data must not. */
let forgetting: (() => void)[] = [];
let openedScreen = 0;

function forgetOrders(): void {
  for (const forget of forgetting) forget();
  forgetting = [];
}
belongsTo('customer', { forget: forgetOrders });

/** An order as far as it is known. If the customer goes back, it forgets what came later. */
export function newDraft<Order extends object>() {
  if (openedScreen !== loader.launchid) forgetOrders();
  openedScreen = loader.launchid;
  const order = {} as Order;
  /** The order as it was when a view opened, by the views' names. */
  const known = new Map<string, Order>();
  const empty = (record: Order) => {
    for (const name of Object.keys(record)) delete record[name as keyof Order];
  };
  forgetting.push(() => {
    for (const record of [order, ...known.values()]) empty(record);
    known.clear();
  });
  return {
    order,
    /** Keeps what is known when a view opens, or when the order is sent. */
    remember(view: string): Order {
      const then = { ...order };
      known.set(view, then);
      return then;
    },
    /** Restores the order as it was when the view opened. */
    recall(view: string): void {
      const then = known.get(view);
      empty(order);
      Object.assign(order, then);
    },
  };
}

import { fernlight, publish } from '../../runtime/namespace.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';
import { startBusy } from '../busy.ts';
import { isIOS } from '../device.ts';
import { onLeaving } from '../leaving.ts';
import { askForLogin } from '../links/following.ts';
import { isPlainAmount } from '../moneySums.ts';
import { isOrderUnderWay, outcomeRead } from '../orders.ts';
import { routeLoginPage } from '../page.ts';
import { tell } from '../question.ts';
import { belongsTo } from '../session/owners.ts';
import { tellModule } from './shoppingModule.ts';

/*
 * An order of the shopping portal, which the customer pays in the app. The portal learns the outcome once, and
 * nothing while it is unknown: it would offer an order again that may be paid.
 */

/** An order as the portal's module writes it. */
interface PortalOrder {
  transactionId: string;
  tapzoPayment: {
    orderIdentifier: string;
    amount: string | number;
    categoryId: string;
    paymentMode: string;
    [field: string]: unknown;
  };
  destination?: string;
  categoryPayload: {
    categoryId: string;
    categoryName?: string;
    /** On iOS. */
    category_name?: string;
    remarks: string;
    vendorName: string;
    param1: string;
    param2: string;
  };
}

declare global {
  /** The order that the portal wants paid. Empty without one. */
  var lTAPZO_PAYOBJ: PortalOrder;
}

/** The order that the customer can still give up. */
let open: PortalOrder | undefined;
belongsTo('customer', { globals: () => ({ lTAPZO_PAYOBJ: {} }) });

const statuses = { success: '0', failure: '1', givenUp: '2' };

function onPaymentFinish(order: PortalOrder, result: keyof typeof statuses): void {
  const { tapzoPayment, destination, transactionId } = order;
  tellModule('TAPZO_PAYMENT_FINISH', 'onPaymentFinish', {
    ...tapzoPayment,
    destination,
    PaymentStatus: statuses[result],
    ...(isIOS() && { transactionId }),
  });
}

/**
 * Tells the portal the outcome of an order. Without a result, the bank's answer is lost. A pending order may still
 * fail.
 */
export function answerPortal(order: PortalOrder, result?: 'success' | 'pending' | 'failure'): void {
  // The customer may have begun another one by then.
  if (open === order) open = undefined;
  if (result && result !== 'pending') onPaymentFinish(order, result);
}

/** Leaving an order for any reason gives it up, unless the bank has already been asked. */
function leaveOrder(order: PortalOrder): void {
  if (open !== order) return;
  open = undefined;
  if (!isOrderUnderWay()) onPaymentFinish(order, 'givenUp');
}

async function tapzoPaymentInitCallback(order: PortalOrder): Promise<void> {
  await outcomeRead();
  // A double tap in the portal hands it over twice.
  if (open && open.tapzoPayment.orderIdentifier === order.tapzoPayment.orderIdentifier) return;
  // The portal can outlive the session in which it was opened.
  if (!isLoggedIn()) {
    onPaymentFinish(order, 'givenUp');
    await askForLogin();
    routeLoginPage(true);
    return;
  }
  if (!InLandingCrossed) {
    onPaymentFinish(order, 'givenUp');
    await tell('PLQ-INFORMATION', 'Please finish this step first. Then you can order again.', {
      anywhere: true,
    });
    return;
  }
  if (!isPlainAmount(order.tapzoPayment.amount)) {
    await tell('PLQ-ERROR', 'Invalid Response Received');
    onPaymentFinish(order, 'failure');
    return;
  }
  startBusy();
  fernlight.util.launchScreen('TAPZO_Payment');
  open = order;
  globalThis.lTAPZO_PAYOBJ = order;
  onLeaving(() => leaveOrder(order));
}

publish(fernlight.app, { tapzoPaymentInitCallback });

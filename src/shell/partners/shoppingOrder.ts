import { fernlight, publish } from '../../runtime/namespace.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';
import { isServiceOpen } from '../blockList.ts';
import { startBusy } from '../busy.ts';
import { isIOS } from '../device.ts';
import { type AskedPayment, beginPayment, isInHand, refusePayment } from '../formerPayments.ts';
import { askForLogin } from '../links/following.ts';
import { isPlainAmount } from '../moneySums.ts';
import { outcomeRead } from '../orders.ts';
import { returnToLogin } from '../page.ts';
import { tell } from '../question.ts';
import { belongsTo } from '../session/owners.ts';
import { tellModule } from './shoppingModule.ts';

/* An order of the shopping portal, which the customer pays in the app. */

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

const askedBy = (order: PortalOrder): AskedPayment => ({
  payee: 'portal',
  amount: String(order.tapzoPayment.amount),
  numbers: [order.tapzoPayment.orderIdentifier],
  tell: (verdict) =>
    onPaymentFinish(order, verdict === 'success' || verdict === 'failure' ? verdict : 'givenUp'),
});

async function tapzoPaymentInitCallback(order: PortalOrder): Promise<void> {
  const asked = askedBy(order);
  // A double tap, or the customer asks again for what has just been sent.
  if (isInHand(asked)) return;
  // The portal can outlive the session in which it was opened.
  if (!isLoggedIn()) {
    await refusePayment(asked);
    await askForLogin();
    returnToLogin();
  } else if (!InLandingCrossed) {
    await refusePayment(asked);
    await tell('PLQ-INFORMATION', 'Please finish this step first. Then you can order again.', {
      anywhere: true,
    });
  } else if (!isPlainAmount(order.tapzoPayment.amount)) {
    await tell('PLQ-ERROR', 'Invalid Response Received');
    await refusePayment(asked, 'failure');
  } else if (!isServiceOpen('TAPZO_Payment')) await refusePayment(asked);
  else {
    await outcomeRead();
    if (isInHand(asked)) return;
    startBusy();
    fernlight.util.launchScreen('TAPZO_Payment');
    globalThis.lTAPZO_PAYOBJ = order;
    beginPayment(asked);
  }
}

publish(fernlight.app, { tapzoPaymentInitCallback });

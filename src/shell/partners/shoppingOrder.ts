import type { Verdict } from '../../bank/service.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';
import { isPlainAmount } from '../amounts/moneySums.ts';
import { isServiceOpen } from '../availability/switches.ts';
import { startBusy } from '../busy.ts';
import { isIOS } from '../device/device.ts';
import { askForLogin } from '../links/following.ts';
import { returnToLogin } from '../navigation/page.ts';
import { beginPayment, isInHand, isOnItsWay, settlePayment } from '../payments/askedPayments.ts';
import { tell } from '../question.ts';
import { outcomeRead } from '../requests/orders.ts';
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

const statuses: Partial<Record<Verdict | 'givenUp', string>> = { success: '0', failure: '1', givenUp: '2' };

/** The portal has no status for an outcome that nobody knows yet. */
function tellPortal(order: PortalOrder, result: Verdict | 'givenUp' = 'givenUp'): void {
  const PaymentStatus = statuses[result];
  if (!PaymentStatus) return;
  const { tapzoPayment, destination, transactionId } = order;
  tellModule('TAPZO_PAYMENT_FINISH', 'onPaymentFinish', {
    ...tapzoPayment,
    destination,
    PaymentStatus,
    ...(isIOS() && { transactionId }),
  });
}

/**
 * A double tap asks for the same twice. Until the customer has sent the order, the portal can change its amount, but
 * only to one that can be read.
 */
const changesNothing = ({ orderIdentifier, amount }: PortalOrder['tapzoPayment']): boolean =>
  isOnItsWay(orderIdentifier) ||
  (isInHand(orderIdentifier) && (lTAPZO_PAYOBJ.tapzoPayment.amount === amount || !isPlainAmount(amount)));

async function tapzoPaymentInitCallback(order: PortalOrder): Promise<void> {
  const { orderIdentifier, amount } = order.tapzoPayment;
  if (changesNothing(order.tapzoPayment)) return;
  // The portal can outlive the session in which it was opened.
  if (!isLoggedIn()) {
    tellPortal(order);
    await askForLogin();
    returnToLogin();
  } else if (!InLandingCrossed) {
    tellPortal(order);
    await tell('PLQ-INFORMATION', 'Please finish this step first. Then you can order again.', {
      anywhere: true,
    });
  } else if (!isPlainAmount(amount)) {
    await tell('PLQ-ERROR', 'Invalid Response Received');
    tellPortal(order, 'failure');
  } else if (!isServiceOpen('TAPZO_Payment')) tellPortal(order);
  else {
    // Nobody may pay the former amount while the new one waits.
    if (!isInHand(orderIdentifier)) await outcomeRead();
    if (changesNothing(order.tapzoPayment)) return;
    // The portal waits for one answer to the order: that to its last amount.
    settlePayment(orderIdentifier);
    startBusy();
    fernlight.util.launchScreen('TAPZO_Payment');
    globalThis.lTAPZO_PAYOBJ = order;
    beginPayment(orderIdentifier, (verdict) => tellPortal(order, verdict));
  }
}

publish(fernlight.app, { tapzoPaymentInitCallback });

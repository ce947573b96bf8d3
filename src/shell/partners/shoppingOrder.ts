import type { Verdict } from '../../bank/service.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';
import { type AskedPayment, beginPayment, isWanted, settlePayment, tellAsker } from '../askedPayments.ts';
import { startBusy } from '../busy.ts';
import { isIOS } from '../device.ts';
import { askForLogin } from '../links/following.ts';
import { isPlainAmount } from '../moneySums.ts';
import { returnToLogin } from '../page.ts';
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

const askedBy = ({ tapzoPayment: { orderIdentifier, amount } }: PortalOrder): AskedPayment => ({
  payee: 'portal',
  name: 'QZR Bazaro',
  amount: String(amount),
  order: orderIdentifier,
});

const tellPortal = (order: PortalOrder, result: keyof typeof statuses): void =>
  tellAsker(askedBy(order), () => onPaymentFinish(order, result));

/**
 * Tells the portal the outcome of an order. Without a result, the bank's answer is lost. The portal offers again what
 * has failed, so it learns nothing about an order whose money may have left.
 */
export function answerPortal(order: PortalOrder, verdict?: Verdict): void {
  settlePayment(askedBy(order), verdict && { verdict });
  if (verdict === 'success' || verdict === 'failure') tellPortal(order, verdict);
}

async function tapzoPaymentInitCallback(order: PortalOrder): Promise<void> {
  if (!(await isWanted(askedBy(order)))) return;
  // The portal can outlive the session in which it was opened.
  if (!isLoggedIn()) {
    tellPortal(order, 'givenUp');
    await askForLogin();
    returnToLogin();
    return;
  }
  if (!InLandingCrossed) {
    tellPortal(order, 'givenUp');
    await tell('PLQ-INFORMATION', 'Please finish this step first. Then you can order again.', {
      anywhere: true,
    });
    return;
  }
  if (!isPlainAmount(order.tapzoPayment.amount)) {
    await tell('PLQ-ERROR', 'Invalid Response Received');
    tellPortal(order, 'failure');
    return;
  }
  startBusy();
  fernlight.util.launchScreen('TAPZO_Payment');
  globalThis.lTAPZO_PAYOBJ = order;
  beginPayment(askedBy(order), () => onPaymentFinish(order, 'givenUp'));
}

publish(fernlight.app, { tapzoPaymentInitCallback });

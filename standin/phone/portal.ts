/*
 * Plays the partner's side of a purchase. The app opens the portal and signs the customer in. An
 * order then closes the portal and asks the app for payment, and the app reports the outcome
 * through the finishing action, which shows it as a notification. The page and the order count
 * last as long as this module.
 */
import { callApp, later, type Request } from './answer.ts';
import { showNotification } from './notification.ts';
import { deviceType } from './settings.ts';
import { closeWebView, openWebView } from './webView.ts';

/** The partner's module with the shopping portal, which the container hosts beside the app. */

const title = 'Bazaro';
let page: HTMLIFrameElement | undefined;
let orders = 0;

function open({ category }: Request): void {
  const URL = `/partners/portal.html?${new URLSearchParams({ category })}`;
  page = openWebView({ URL, titleText: title });
}

function letIn({ mobileNumber }: Request): void {
  const greeting = page?.contentDocument?.getElementById('customer');
  // The name is written only if the page already has its customer element; the app hears of the
  // successful sign-in either way.
  if (greeting) greeting.textContent = `Signed in as ${mobileNumber}`;
  later(() => callApp('fernlight.app.onNucleiAuthSuccessCallback'));
}

/** The customer orders something: the app must pay for it. */
export function orderFromPortal(categoryName: string, amount: string): void {
  closeWebView();
  // Counting up first makes the first order BZ1 and gives each order on this page its own
  // identifier.
  orders += 1;
  const categoryId = '7';
  const more = { remarks: '', vendorName: title, param1: '', param2: '' };
  callApp('fernlight.app.tapzoPaymentInitCallback', {
    transactionId: '',
    tapzoPayment: { orderIdentifier: `BZ${orders}`, amount, categoryId, paymentMode: 'BANK' },
    destination: 'orders',
    categoryPayload: {
      categoryId,
      [deviceType === 'IOS' ? 'category_name' : 'categoryName']: categoryName,
      ...more,
    },
  });
}

const outcomes: Record<string, string> = { 0: 'is paid', 1: 'could not be paid', 2: 'was cancelled' };

export const portalActions = {
  TAPZO_START: open,
  TAPZO_VALIDATETOKEN: letIn,
  TAPZO_PAYMENT_GETTXNID: () => ({ transactionId: `TZ${Date.now()}` }),
  TAPZO_PAYMENT_FINISH: ({ orderIdentifier, PaymentStatus }: Request) =>
    showNotification(title, `Your order ${orderIdentifier} ${outcomes[PaymentStatus]}.`),
};

import type { PaymentLaunch } from '../../../bank/upi.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { isLoggedIn } from '../../../runtime/server/mark.ts';
import { isBlocked } from '../../../shell/availability/switches.ts';
import { busyWhile, isBusy } from '../../../shell/busy.ts';
import { forward, returnTo } from '../../../shell/navigation/screens.ts';
import { isInHand } from '../../../shell/payments/askedPayments.ts';
import { isMessageOpen } from '../../../shell/question.ts';
import { isOrderUnderWay, outcomeRead } from '../../../shell/requests/orders.ts';
import { offerStart } from '../../../shell/session/afterLogin.ts';
import { isKnownToBank } from '../../../shell/session/check.ts';
import { idOf, letPaymentWait, noteAsker, takeWaitingPayment, waitingPayment } from './launches.ts';
import { openUpi } from './openUpi.ts';
import { leavePinPad } from './padInUse.ts';

/*
 * Another app requests a payment: `urlIntentCallBack` keeps it, `openWhenFree` lets the customer finish what they are
 * doing, and `openAskedPayment` opens it.
 */

/** Milliseconds until this app has replaced the calling one on the screen. */
const arrival = 1000;

/** Runs when another app requests a payment. If this one is still starting, its first screen opens the payment. */
function urlIntentCallBack(launch: PaymentLaunch): void {
  // A link that waits would lead away from the payment.
  globalThis.redirectFunctionStr = '';
  noteAsker(launch);
  if (isInHand(idOf(launch))) return;
  letPaymentWait(launch);
  leavePinPad();
  if (Qzr.app.islaunched) void openWhenFree();
}

/** What the customer has begun on the page ends first. Otherwise it could lead them away from the payment again. */
async function openWhenFree(): Promise<void> {
  do {
    const read = outcomeRead();
    await new Promise((resolve) => setTimeout(resolve, arrival));
    await read;
  } while (isOrderUnderWay() || isBusy() || isMessageOpen());
  await openAskedPayment();
}

/**
 * Opens the payment if the customer is logged in, otherwise a page with its details. The dashboard runs this too, as it
 * comes after the login and after any KYC renewal.
 */
export async function openAskedPayment(): Promise<void> {
  // The dashboard is still to come.
  if (isLoggedIn() && !InLandingCrossed) return;
  // Customers whose session the bank has ended log in again to pay.
  if (isLoggedIn() && (await busyWhile(isKnownToBank())) === false) fernlight.server.endSession();
  // A login may have taken over the payment by then.
  if (!waitingPayment()) return;
  if (isLoggedIn()) {
    Qzr.UPIDetails.isUPILandNav = 'Y';
    await openUpi();
  } else if (Qzr.addUser.UserList.length === 0) {
    // Nobody can log in here to pay, and a registration mustn't be lost.
    takeWaitingPayment();
  } else if (fernlight.data.scrid !== 'SignUp') showLaunchedPayment(forward);
}

/** Shows the payment before the login. Returns false after giving it up if the bank has closed that page. */
export function showLaunchedPayment(direction = 0): boolean {
  fernlight.util.launchScreen('UPI_PaymentDetails', direction);
  const isClosed = isBlocked('UPI_PaymentDetails');
  if (isClosed) takeWaitingPayment();
  return !isClosed;
}

/**
 * Gives up a payment that a code or another app has begun, unless another has been requested since: that one opens next.
 * Opens the dashboard, as the customer may still be on the login screen.
 */
export function giveUpPayment(launch = waitingPayment()): void {
  if (launch !== waitingPayment()) return;
  returnTo('LandingPage');
  takeWaitingPayment();
}

offerStart({
  isWaiting: () => waitingPayment() !== undefined,
  goOn() {
    Qzr.UPIDetails.isUPILandNav = 'Y';
    return openUpi();
  },
});

publish(fernlight.app.upicommon, {
  urlIntentCallBack,
  callSessionCheck: openAskedPayment,
  showLaunchedPayment,
  intentCallLanding: giveUpPayment,
});

import { isBusy } from '../../../shell/busy.ts';
import { announceOrder } from '../../../shell/requests/orders.ts';

let padClosed = () => {};

/** The customer has left the pad, and can be interrupted again. */
export const leavePinPad = (): void => padClosed();

/** The phone may close the pad without a word. As the pad covers the page, customers who use the page have left it. */
function noteUse(): void {
  if (!isBusy()) leavePinPad();
}

/** Milliseconds after which nobody is still typing. */
const longestEntry = 120_000;

/**
 * The pad for a UPI PIN opens. Until the returned function runs, nothing interrupts the customer, except another app's
 * payment: customers who ask for that have left the pad.
 */
export function notePinPad(): () => void {
  padClosed = announceOrder();
  for (const use of ['pointerdown', 'keydown', 'click']) document.addEventListener(use, noteUse, true);
  // Customers who put the phone aside must still be reminded before their session ends.
  setTimeout(padClosed, longestEntry);
  return padClosed;
}

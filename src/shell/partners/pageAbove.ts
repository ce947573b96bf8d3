import { closePageAbove } from '../../bridge/app.ts';
import { handToPhone, type PhoneRequest } from '../../bridge/phone.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { doubleTap } from '../../runtime/page/arriving.ts';
import { isBusy } from '../busy.ts';
import { onLeaving } from '../leaving.ts';
import { announceOrder } from '../orders.ts';

/*
 * The phone shows other companies' pages above the app, also the pad for the UPI PIN, and may not say when the customer
 * has closed one. But if the customer uses the app, by touch, keys or a screen reader, nothing is above it.
 */

/** When the page above the app was opened, in milliseconds. 0 if there is none. */
let above = 0;
let isPad = false;
/** Called once the customer can see the app. */
let waiting: (() => void)[] = [];

export const pageAbove = (): number => above;

/**
 * Call this when the phone opens a page above the app. The customer may order something there, so whatever could
 * interrupt them waits until they have read what came of it.
 */
export function noteAbove({ pad = false } = {}): void {
  above = performance.now();
  isPad = pad;
  waiting.push(announceOrder());
  // The back key may end a page without a touch, and its pad is gone by then.
  if (pad) onLeaving(leavePad);
  // Keys and screen readers don't touch the screen.
  for (const use of ['pointerdown', 'keydown', 'click']) document.addEventListener(use, noteUse, true);
}

/** Until the phone shows what it opens, the customer can still tap the app. */
function noteUse(): void {
  if (!isBusy() && performance.now() - above > doubleTap) noteGone();
}

/**
 * A page reports, so it is above the app, even if the customer has touched the app while the phone was still opening it.
 * Returns which page that is.
 */
export function reportingPage(): number {
  if (!above) noteAbove();
  return above;
}

/** Call this when the page above the app has closed. */
export function noteGone(): void {
  above = 0;
  const due = waiting;
  waiting = [];
  for (const goOn of due) goOn();
}

/** A customer who begins a payment in another app has left the pad. A partner's page stays open. */
export function leavePad(): void {
  if (isPad) noteGone();
}

/** Waits until the customer can see the app. */
export async function inSight(): Promise<void> {
  if (above) await new Promise<void>((resolve) => waiting.push(resolve));
}

publish(fernlight.plugin, {
  launchWebview(request: PhoneRequest<'launchWebview'>): void {
    noteAbove();
    handToPhone('launchWebview', request);
  },
  closeWebview(): void {
    closePageAbove();
    noteGone();
  },
});
declare module '../../runtime/namespace.ts' {
  interface Plugin {
    closeWebview(): void;
  }
}

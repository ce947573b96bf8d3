import { fernlight, publish } from '../../runtime/namespace.ts';
import { doubleTap } from '../../runtime/page/arriving.ts';
import { isBusy } from '../busy.ts';
import { onLeaving } from '../leaving.ts';
import { announceOrder } from '../orders.ts';

/*
 * The phone shows other companies' pages above the app, also the pad for the UPI PIN, and may not say when the customer
 * has closed one. But if the customer uses the app, by touch, keys or a screen reader, nothing is above it.
 */
let above = 0;
let isPad = false;
let waiting: (() => void)[] = [];

const { launchWebview: openPage, closeWebview: closePage } = fernlight.plugin;

export function noteGone(): void {
  above = 0;
  const due = waiting;
  waiting = [];
  for (const goOn of due) goOn();
}

/** It may carry out an order: whatever could interrupt the customer waits until they have read what came of it. */
export function noteAbove({ pad = false } = {}): void {
  above = Date.now();
  isPad = pad;
  waiting.push(announceOrder());
  // The back key may end a page without a touch, and its pad is gone by then.
  if (pad) onLeaving(leavePad);
  // Keys and screen readers don't touch the screen.
  for (const use of ['pointerdown', 'keydown', 'click']) document.addEventListener(use, noteUse, true);
}

/** Until the phone shows what it opens, the customer can still tap the app. */
function noteUse(): void {
  if (!isBusy() && Date.now() - above > doubleTap) noteGone();
}

function launchWebview(request: Parameters<typeof openPage>[0]): void {
  noteAbove();
  openPage(request);
}

function closeWebview(): void {
  closePage();
  noteGone();
}

/** A customer who begins a payment in another app has left the pad. A partner's page stays open meanwhile. */
export function leavePad(): void {
  if (isPad) noteGone();
}

/** When the page above the app was opened, in milliseconds, or 0 if there is none. */
export const pageAbove = (): number => above;

/** Waits until the customer can see the app. */
export function inSight(): Promise<void> {
  return new Promise((resolve) => {
    if (above) waiting.push(resolve);
    else resolve();
  });
}

publish(fernlight.plugin, { launchWebview, closeWebview });

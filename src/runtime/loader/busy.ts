import { runHook } from '../hooks.ts';
import { fernlight, loader, publish } from '../namespace.ts';
import { letKeysScroll } from './scrollers.ts';

const spinner = () => document.getElementById('vylloader');

/** What pages wait for, by the opening of the page. */
const holds = new Set<{ opening?: number }>();

/**
 * Keeps the open page busy until the returned function is called, or another page opens. No other answer frees the page
 * before that.
 */
export function holdPage(): () => void {
  const hold = { opening: fernlight.data.opening };
  holds.add(hold);
  return () => void holds.delete(hold);
}

const isHeld = (): boolean => [...holds].some(({ opening }) => opening === fernlight.data.opening);

/** Milliseconds of a wait that customers don't notice. To build the mark for them would take longer than most waits. */
const unnoticed = 250;
let markTimer: ReturnType<typeof setTimeout>;

const mark = () => spinner()?.firstElementChild;

/** Shows the busy mark if the wait lasts. While a page moves in, customers see that the app is at work. */
export function awaitMark(): void {
  clearTimeout(markTimer);
  mark()?.classList.add('dispnone');
  markTimer = setTimeout(() => {
    if (fernlight.animation.isanimating) awaitMark();
    else mark()?.classList.remove('dispnone');
  }, unnoticed);
}

/** Keeps taps away from the screen at once, and shows the busy mark if that lasts. */
function startLoader(): void {
  const indicator = spinner();
  if (!indicator?.matches('.dispnone, .viewhidden')) return;
  indicator.classList.remove('dispnone', 'viewhidden');
  document.body.classList.add('at-work');
  awaitMark();
  markWait();
  // The browser puts an open sheet above everything that was there before it. Older web views can't change that.
  if (!document.querySelector('dialog[open]')) return;
  indicator.togglePopover?.(false);
  indicator.togglePopover?.(true);
}

/** A running step says itself that the app is busy, and the busy mark would hide its text. */
export function markWait(): void {
  const step = document.querySelector('.pt-page-current .view:not(.dispnone) .step[data-state="now"]');
  mark()?.classList.toggle('viewhidden', step !== null);
}

/**
 * Hides the busy indicator, unless the page still waits for something. Nothing ends it while a page loads, or the old
 * one would take taps again.
 */
function stopLoader(): void {
  if (loader.loaded === false || isHeld()) return;
  if (!runHook(fernlight.app, 'preStopLoader')) return;
  clearTimeout(markTimer);
  for (const element of [spinner(), mark()]) element?.classList.add('dispnone');
  document.body.classList.remove('at-work');
  // The reply may have filled the page.
  requestAnimationFrame(letKeysScroll);
}

/**
 * Takes focus and selection out of a page that makes way for another one. Otherwise the browser lays out the new page
 * too early, to find a new place for them.
 */
export function leaveFocus(): void {
  getSelection()?.removeAllRanges();
  const { activeElement } = document;
  // A field would take this for the end of its input.
  if (activeElement instanceof HTMLElement && !activeElement.matches('input, select, textarea')) {
    activeElement.blur();
  }
}

/** Ends the busy state even if the screen has further calls to come, for flows that end here. */
export function endBusy(): void {
  globalThis.ploader = true;
  loader.stopLoader();
}

const busy = { startLoader, stopLoader };
publish(loader, busy);
declare module '../namespace.ts' {
  interface Loader extends Published<typeof busy> {}
}
declare global {
  /** False while a screen has further calls to come; the busy indicator then stays. */
  var ploader: boolean;
}

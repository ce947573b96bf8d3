import { findFunction } from './hooks.ts';

/*
 * A page names the operation of a control in an attribute: `data-run` for a tap, `data-on-input`,
 * `data-on-change` and so on for the other events. One listener for the whole document calls it with the
 * values of `data-with`, then the control, then the event.
 */
const events = [
  'click',
  'pointerdown',
  'input',
  'change',
  'keyup',
  'keydown',
  'focusin',
  'focusout',
  'submit',
] as const;

export type ControlEvent = (typeof events)[number];

export function attributeOf(event: ControlEvent): string {
  return event === 'click' ? 'data-run' : `data-on-${event}`;
}

/** Starts the listeners. The start page calls it once. */
export function listenToControls(): void {
  for (const type of ['click', 'submit', 'keydown']) document.addEventListener(type, holdBack, true);
  for (const type of events) document.addEventListener(type, runOperation);
}

/** Not the fields that open a list or a calendar. */
const typedInto = ':read-write:not([inputmode=none])';

/**
 * The cover over a busy page only stops taps. Keys and screen readers still reach what is beneath it, and must change
 * nothing there until the answer is in. Typing into a field is harmless.
 */
function holdBack(event: Event): void {
  const target = event.target as Element;
  const isBeneath = document.body.classList.contains('at-work') && target.closest('.rolepage, .sheet');
  const isKey = event instanceof KeyboardEvent;
  const isTyped = isKey && event.key !== 'Enter' && target.matches(typedInto);
  const isHeld = isBeneath || (isKey && [' ', 'Enter'].includes(event.key) && isUnread(target, event));
  if (!isHeld || isTyped || !event.isTrusted) return;
  event.preventDefault();
  event.stopImmediatePropagation();
}

/** A key that is held down, or pressed twice, must not answer what has just appeared. */
const isUnread = (target: Element, { repeat }: KeyboardEvent): boolean =>
  (repeat && !target.matches('textarea')) || target.closest('.arriving') !== null;

function runOperation(event: Event): void {
  const attribute = attributeOf(event.type as ControlEvent);
  const control = (event.target as Element).closest?.<HTMLElement>(`[${attribute}]`);
  if (!control || control.matches(':disabled, [aria-disabled="true"]')) return;
  if (event.type === 'submit' || control instanceof HTMLAnchorElement) event.preventDefault();
  const name = control.getAttribute(attribute)!;
  const operation = findFunction(name);
  if (!operation) {
    console.error(`No operation "${name}"`);
    return;
  }
  const values: unknown[] = JSON.parse(control.dataset.with ?? '[]');
  operation(...values, control, event);
}

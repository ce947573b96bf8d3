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
  'paste',
  'submit',
] as const;

export type ControlEvent = (typeof events)[number];

export function attributeOf(event: ControlEvent): string {
  return event === 'click' ? 'data-run' : `data-on-${event}`;
}

/** Starts the listener. The start page calls it once. */
export function listenToControls(): void {
  for (const type of events) document.addEventListener(type, runOperation);
}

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

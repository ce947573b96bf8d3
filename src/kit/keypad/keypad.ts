import { findFunction } from '../../runtime/hooks.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';

/** Touches of a key that have counted, but whose clicks are still to come. On a busy phone, clicks come late. */
const due = new WeakMap<HTMLElement, number>();

/**
 * A digit counts when the finger comes down: two thumbs overlap, and the phone then reports no tap. A key that
 * is pressed by the keyboard only clicks.
 */
export function keypadKey(operation: string, key: HTMLElement, event: Event): void {
  const isTouch = event.type === 'pointerdown';
  const touches = due.get(key) ?? 0;
  due.set(key, isTouch ? touches + 1 : Math.max(0, touches - 1));
  if (isTouch || touches === 0) findFunction(operation)?.(key, event);
}

publish(fernlight.app, { keypadKey });

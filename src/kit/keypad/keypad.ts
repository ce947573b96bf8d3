import { findFunction } from '../../runtime/hooks.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';

/** The key whose touch has counted, and whose click is still to come. */
let touched: HTMLElement | undefined;

/**
 * A digit counts when the finger comes down: two thumbs overlap, and the phone then reports no tap. A key that
 * is pressed by the keyboard only clicks.
 */
function keypadKey(operation: string, key: HTMLElement, event: Event): void {
  const hasCounted = event.type === 'click' && touched === key;
  touched = event.type === 'pointerdown' ? key : undefined;
  if (!hasCounted) findFunction(operation)?.(key, event);
}

const app = { keypadKey };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../runtime/namespace.ts' {
  interface App extends Published {}
}

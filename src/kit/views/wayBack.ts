import { fernlight, publish } from '../../runtime/namespace.ts';
import { leaveTo, type WayOut } from './wayOut.ts';

export interface BackKey {
  /** Works even while the page is busy: customers don't have to wait for what they no longer want to see. */
  always?: boolean;
}

/**
 * What the phone's back key does on a screen of one view, which exports it as `backPressed` unless the key simply leads
 * to the previous screen. A screen that has something of its own to do or to ask gives that instead of the way.
 */
export function wayBack(way: WayOut | (() => void) = {}, { always }: BackKey = {}): () => void {
  return () => {
    if (!fernlight.app.isAllowBackPressed(always)) return;
    if (typeof way === 'function') way();
    else leaveTo(way);
  };
}

publish(fernlight.app, { leavePage: wayBack() });

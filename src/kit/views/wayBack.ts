import { fernlight } from '../../runtime/namespace.ts';
import { leaveTo, type WayOut } from './wayOut.ts';

export interface BackKey {
  /** Works also while the page is busy: nobody has to wait for what he no longer wants to see. */
  always?: boolean;
}

/**
 * What the phone's back key does on a screen of one view, which exports it as `backPressed`. A screen with
 * something of its own to do or to ask gives that in place of the way.
 */
export function wayBack(way: WayOut | (() => void) = {}, { always }: BackKey = {}): () => void {
  return () => {
    if (!fernlight.app.isAllowBackPressed(always)) return;
    if (typeof way === 'function') way();
    else leaveTo(way);
  };
}

import { fernlight } from '../../runtime/namespace.ts';
import { leaveTo, type WayOut } from './wayOut.ts';

/**
 * What the phone's back key does on a screen of one view, which exports it as `backPressed`. A screen with
 * something of its own to do or to ask gives that in place of the way.
 */
export function wayBack(way: WayOut | (() => void)): () => void {
  return () => {
    if (!fernlight.app.isAllowBackPressed()) return;
    if (typeof way === 'function') way();
    else leaveTo(way);
  };
}

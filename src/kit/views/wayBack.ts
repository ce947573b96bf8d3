import { fernlight } from '../../runtime/namespace.ts';
import { leaveTo, type WayOut } from './wayOut.ts';

interface WayBack extends WayOut {
  /**
   * A customer who found the service through the dashboard's search goes straight back there. False on a screen
   * that another screen of the service has opened.
   */
  search?: boolean;
}

/**
 * What the phone's back key does on a screen of one view, which exports it as `backPressed`. A screen with
 * something of its own to do or to ask gives that in place of the way.
 */
export function wayBack(way: WayBack | (() => void)): () => void {
  return () => {
    if (!fernlight.app.isAllowBackPressed()) return;
    if (typeof way === 'function') way();
    else if (way.search !== false && fernlight.plugin.retrieve('SEARCHCLICK') === 'LandingPage') {
      leaveTo({ animation: 9 });
    } else leaveTo(way);
  };
}

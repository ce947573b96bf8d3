import { guarded } from '../hooks.ts';
import { fernlight, guiutils, loader, publish } from '../namespace.ts';

/** Fits the current page to the window. */
function scrSize(): void {
  if (fernlight.animation.isanimating) return;
  guarded('page layout', () => guiutils.readjustHeight());
}

/**
 * The device has been turned. A screen with its own layout for this orientation opens again, but not while a reply is due.
 */
function onOrientationChange(orientation: string): void {
  const { data, server, util } = fernlight;
  const layout = util.getLayout(data.scrid);
  data.orientation = orientation;
  if (server.serverCallCounter !== 0) return;
  if (util.getLayout(data.scrid) !== layout) util.launchScreen(data.scrid);
}

/** Removes scripts from other addresses before they run. */
function preventTPSInclude(): void {
  // The folder that holds the app's screens and scripts.
  const ownAddress = new URL('..', location.href).href;
  new MutationObserver((changes) => {
    for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes])) {
      if (!(node instanceof HTMLScriptElement) || !node.src || node.src.startsWith(ownAddress)) continue;
      node.type = 'javascript/blocked';
      node.remove();
      window.stop();
      console.error(`The page's content security policy blocked the loading of a resource at ${node.src}`);
    }
  }).observe(document.documentElement, { childList: true, subtree: true });
}

const util = { onOrientationChange };
const layout = { scrSize, preventTPSInclude };
publish(fernlight.util, util);
publish(loader, layout);
declare module '../namespace.ts' {
  interface Loader extends Published<typeof layout> {}
}

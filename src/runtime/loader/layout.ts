import { guarded } from '../hooks';
import { fernlight, guiutils, loader, publish } from '../namespace';
import { store } from '../store';

/** Fits the current page to the window. */
function scrSize(): void {
  if (fernlight.animation.isanimating) return;
  guarded('page layout', () => guiutils.readjustHeight());
}

/**
 * Follows a turn of the device. A screen that has another layout now is opened anew with what the
 * customer had typed; while the bank still owes a reply it stays as it is.
 */
function onOrientationChange(orientation: string): void {
  const { data, server, util } = fernlight;
  const layout = util.getLayout(data.scrid);
  data.orientation = orientation;
  if (server.serverCallCounter !== 0) return;
  store('ORIENTATIONCHANGE_SCREENDATA', JSON.stringify(data.buildScreen()));
  if (util.getLayout(data.scrid) !== layout) util.launch(data.scrid);
}

/** Keeps scripts of other origins out of the page: whoever adds one sees it removed before it runs. */
function preventTPSInclude(): void {
  const ownAddress = location.origin + location.pathname;
  new MutationObserver((changes) => {
    for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes])) {
      if (!(node instanceof HTMLScriptElement) || !node.src || node.src.includes(ownAddress)) continue;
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
type PublishedUtil = typeof util;
type PublishedLayout = typeof layout;
declare module '../namespace' {
  interface Util extends PublishedUtil {}
  interface Loader extends PublishedLayout {}
}

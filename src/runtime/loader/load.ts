import type { LoadType } from '../definition';
import { readText } from '../files';
import { guarded, runHook } from '../hooks';
import { fernlight, guiutils, loader, publish, uibase } from '../namespace';
import { store } from '../store';
import { abandonAnimation, animatePages } from './animation';
import { area, flipDivs, restoreOutgoingIds, setOutgoingIds } from './areas';
import { freeScreen } from './busy';
import { loadScripts } from './scripts';

/** One load of a screen, handed from step to step. */
interface ScreenLoad {
  launchid: number;
  type: LoadType;
  scrid: string;
  layout: string;
  animation: number;
  /** The screen that stays when this one can't be loaded. */
  left: CurrentScreen;
}

type CurrentScreen = ReturnType<typeof currentScreen>;

/** The newest launch wins: a load that it has overtaken stops at its next step. */
const isOvertaken = (load: ScreenLoad) => load.launchid !== loader.launchid;

/** The load whose page has not come to life yet. */
let pending: ScreenLoad | undefined;

function currentScreen() {
  const { scrid, scrloid, scrdiv, prevscrid, scrdata, scrresp, scrdatabackup } = fernlight.data;
  return { scrid, scrloid, scrdiv, prevscrid, scrdata, scrresp, scrdatabackup };
}

/** Opens a screen as a page. */
function loadScreen(scrid: string, layout: string, animationValue: unknown): void {
  if (fernlight.data.defaultauth === 'Y' && !fernlight.util.accessScreen(scrid)) {
    fernlight.util.displayMessage('VYL-NOT-ALLOWED', 'E');
    return;
  }
  const load: ScreenLoad = {
    launchid: loader.launchid + 1,
    type: 'PAGE',
    scrid,
    layout,
    animation: fernlight.animation.getAnimation(animationValue),
    left: pending?.left ?? currentScreen(),
  };
  pending = load;
  initForScreen(load);
  store('MAINSCREEN', fernlight.plugin.sysDateTime());
  loader.startLoader();
  loadContent(load);
  fernlight.plugin.hideSplash();
}

/** From here on the new screen is the current one, with an empty data tree. */
function initForScreen(load: ScreenLoad): void {
  abandonAnimation();
  restoreOutgoingIds();
  // What the screen before had still to come no longer holds the busy indicator.
  globalThis.ploader = true;
  const { launchid, type, scrid, layout, animation, left } = load;
  Object.assign(loader, { launchid, type, scrid, scrloid: layout, animation, loaded: false });
  Object.assign(fernlight.data, {
    scrid,
    scrloid: layout,
    prevscrid: left.scrid || scrid,
    scrdiv: `scr_${scrid}_main`,
    scrdata: {},
    scrresp: {},
    scrdatabackup: {},
  });
}

async function loadContent(load: ScreenLoad): Promise<void> {
  const page = await readText(fernlight.util.getHTMLFileName(load.scrid, load.layout));
  if (isOvertaken(load)) return;
  if (page === null) {
    keepCurrentScreen(load);
    return;
  }
  setOutgoingIds();
  insertPage(area(loader.loaddiv), page);
  await loadScripts(loader.jsfiles, () => isOvertaken(load));
  if (isOvertaken(load)) return;
  pending = undefined;
  screenLoaded(load);
  // The screen's own hook may have opened another one.
  if (!isOvertaken(load)) showScreen(load);
}

/** The page can't be had: the customer stays where he is, and is told. */
function keepCurrentScreen(load: ScreenLoad): void {
  pending = undefined;
  area(loader.loaddiv).replaceChildren();
  Object.assign(fernlight.data, load.left);
  loader.loaded = true;
  freeScreen();
  fernlight.util.displayMessage('VYL-VAL-009', 'E');
}

/** Markup that is inserted as text doesn't run its scripts; a page's one script names the screen's scripts. */
function insertPage(target: HTMLElement, page: string): void {
  loader.jsfiles = [];
  target.innerHTML = page;
  for (const inert of target.querySelectorAll('script')) {
    const script = document.createElement('script');
    script.textContent = inert.textContent;
    inert.replaceWith(script);
    script.remove();
  }
}

function screenLoaded(load: ScreenLoad): void {
  const { app, data } = fernlight;
  runHook(app, `preLoad_${load.scrid}`);
  guarded('screen definition', () => data.loadScreenDetails(load.scrid, load.layout, load.type));
  loader.loaded = true;
  runHook(app, `load_${load.scrid}`);
  if (data.defaultauth === 'Y') fernlight.util.applyPreviliges();
  guarded('per-screen set-up', () => uibase.init());
}

function showScreen(load: ScreenLoad): void {
  loader.stopLoader();
  animatePages(load.animation, () => pagesAnimated(load));
}

function pagesAnimated(load: ScreenLoad): void {
  window.scrollTo(0, 0);
  flipDivs();
  area(loader.loaddiv).replaceChildren();
  runHook(fernlight.app, `${load.scrid}_Shown`);
  loader.scrSize();
}

/** Fits the current page to the window. */
function scrSize(): void {
  if (fernlight.animation.isanimating) return;
  guarded('page layout', () => guiutils.readjustHeight());
}

const pageLoader = {
  type: 'PAGE' as LoadType,
  launchid: 0,
  loaddiv: 'page_1',
  currdiv: 'page_2',
  scrid: '',
  scrloid: '',
  animation: 0,
  jsfiles: [] as string[],
  loadScreen,
  scrSize,
};
publish(loader, pageLoader);
type Published = typeof pageLoader;
declare module '../namespace' {
  interface Loader extends Published {}
  interface Data {
    scrid: string;
    scrloid: string;
    scrdiv: string;
    prevscrid: string;
    /** The screen's data tree, by node name. */
    // biome-ignore lint/suspicious/noExplicitAny: every screen has a tree of its own shape.
    scrdata: Record<string, any>;
    /** Body of the last reply. */
    // biome-ignore lint/suspicious/noExplicitAny: every service has a reply of its own shape.
    scrresp: any;
    scrdatabackup: object;
  }
}

import { definitionPath, type LoadType } from '../definition.ts';
import { readText } from '../files.ts';
import { guarded, runHook } from '../hooks.ts';
import { fernlight, loader, publish, uibase } from '../namespace.ts';
import { retrieve, store } from '../store.ts';
import { update } from '../update.ts';
import { abandonAnimation, exchange } from './animation.ts';
import {
  divisionAreas,
  flipDivs,
  nestPage,
  type PageAreas,
  pageAreas,
  restoreOutgoingIds,
  setOutgoingIds,
} from './areas.ts';
import { expectPage, pageIsThere } from './arrival.ts';
import { awaitMark, endBusy, leaveFocus } from './busy.ts';
import { chartsDrawn } from './charts.ts';
import { dropAwaitedScript, fetchScript, listedScripts, loadScripts } from './scripts.ts';
import { letKeysScroll } from './scrollers.ts';

/** One load of a screen, handed from step to step. */
interface ScreenLoad {
  launchid: number;
  /** A page of its own, or a part of the current page; a called form also shares the caller's data. */
  type: LoadType;
  scrid: ScreenId;
  layout: string;
  animation: number;
  place: PageAreas;
  /** The screen that stays when this one can't be loaded. */
  left: CurrentScreen;
}

type CurrentScreen = ReturnType<typeof currentScreen>;

/** The newest launch wins: a load that it has overtaken stops at its next step. */
const isOvertaken = (load: ScreenLoad) => load.launchid !== loader.launchid;

/** The load whose page isn't in sight yet. */
let pending: ScreenLoad | undefined;

function currentScreen() {
  const { opening, beforeLogin, scrid, scrloid, scrdiv, scrmetadata, scrdata, scrresp, scrdatabackup } =
    fernlight.data;
  return { opening, beforeLogin, scrid, scrloid, scrdiv, scrmetadata, scrdata, scrresp, scrdatabackup };
}

/** The screen that the customer sees: while another one loads, that one already is the current screen. */
export function shownScreen(): ScreenId {
  return pending?.left.scrid ?? fernlight.data.scrid;
}

/** Whether the customer may use a screen. The bank decides only if the settings say so. */
export function mayOpen(scrid: string): boolean {
  return fernlight.data.defaultauth !== 'Y' || fernlight.util.accessScreen(scrid);
}

function load(
  type: LoadType,
  scrid: ScreenId,
  layout: string,
  division: string,
  animationValue: unknown,
): void {
  if (!mayOpen(scrid)) {
    fernlight.util.displayMessage('VYL-NOT-ALLOWED', 'E');
    return;
  }
  const animation = fernlight.animation.getAnimation(animationValue);
  const left = pending?.left ?? currentScreen();
  abandonAnimation();
  dropAwaitedScript();
  restoreOutgoingIds();
  const place = type === 'PAGE' ? pageAreas() : divisionAreas(division, animation > 0);
  pending = { launchid: loader.launchid + 1, type, scrid, layout, animation, place, left };
  initForScreen(pending);
  expectPage();
  store(type === 'PAGE' ? 'MAINSCREEN' : 'SCREEN', fernlight.plugin.sysDateTime());
  // The empty start page has nothing to tap yet.
  if (left.scrid) loader.startLoader();
  void loadContent(pending);
  fernlight.plugin.hideSplash();
}

/** From here on the new screen is the current one, with an empty data tree. */
function initForScreen({ launchid, type, scrid, layout, animation }: ScreenLoad): void {
  update(loader, { launchid, type, scrid, scrloid: layout, animation, loaded: false });
  update(fernlight.data, { scrid, scrloid: layout, scrdiv: `scr_${scrid}_main` });
  if (type === 'PAGE') fernlight.data.opening = launchid;
  if (type !== 'CALLFORM') update(fernlight.data, { scrdata: {}, scrresp: {}, scrdatabackup: {} });
  fernlight.chart.renderingcnount = 0;
  // Further calls of the previous screen no longer hold the busy indicator.
  globalThis.ploader = true;
}

async function loadContent(load: ScreenLoad): Promise<void> {
  // Both load at the same time as the page, so that the screen doesn't wait for them later.
  const definition = readText(definitionPath(load.scrid, load.layout));
  fetchScript(load.scrid);
  const page = await fetchPage(load);
  if (isOvertaken(load)) return;
  if (page === null) {
    keepCurrentScreen(load);
    return;
  }
  const content = readPage(page);
  await loadScripts(loader.jsfiles, () => isOvertaken(load));
  const definitionText = await definition;
  if (isOvertaken(load)) return;
  insertPage(load, content);
  screenLoaded(load, definitionText);
  await chartsDrawn();
  // The screen's own hook may have opened another one.
  if (!isOvertaken(load)) showScreen(load);
}

/** The page's text. One that the app lacks can come from the bank, if the settings allow it. */
async function fetchPage({ scrid, layout }: ScreenLoad): Promise<string | null> {
  const name = fernlight.util.getHTMLFileName(scrid, layout);
  const page = await readText(name);
  if (page !== null || retrieve('OTAREQUIRED') !== 'Y') return page;
  return fernlight.util.getDownloadFile(name);
}

/** Without the page, the customer stays where they are, and is told. */
function keepCurrentScreen({ left, type, place }: ScreenLoad): void {
  pending = undefined;
  if (type === 'PAGE') place.receiver.replaceChildren();
  update(fernlight.data, left);
  loader.loaded = true;
  endBusy();
  pageIsThere();
  fernlight.util.displayMessage('VYL-VAL-009', 'E');
}

/** Builds the page outside the document, which needn't lay it out before its scripts are there. */
function readPage(page: string): HTMLElement {
  const content = document.createElement('div');
  content.innerHTML = page;
  content.querySelector('script')?.remove();
  loader.jsfiles = listedScripts(page);
  fernlight.data.beforeLogin = content.querySelector('[data-before-login]') !== null;
  return content;
}

function insertPage({ type, scrid, place }: ScreenLoad, content: HTMLElement): void {
  if (type === 'PAGE') leaveFocus();
  setOutgoingIds(place.outgoing);
  // With the new page first, a search for a class or a name finds it there.
  place.outgoing?.before(place.receiver);
  place.receiver.replaceChildren(...content.childNodes);
  if (type !== 'PAGE') nestPage(scrid);
  fernlight.util.changeStyleTheme();
}

function screenLoaded({ scrid, layout, type }: ScreenLoad, definition: string | null): void {
  const { app, data, server, util } = fernlight;
  runHook(app, `preLoad_${scrid}`);
  guarded('screen definition', () => data.loadScreenDetails(scrid, layout, type, definition));
  loader.loaded = true;
  if (type === 'PAGE') runHook(app, 'appUtilitiesInit');
  runHook(app, `load_${scrid}`);
  if (data.defaultauth === 'Y') util.applyPreviliges();
  guarded('stored offline reply', () => server.rules?.opened());
  guarded('per-screen set-up', () => uibase.init());
}

function showScreen(load: ScreenLoad): void {
  const { type, place, animation } = load;
  pending = undefined;
  // The page may already wait for the bank.
  awaitMark();
  loader.stopLoader();
  if (type === 'PAGE') {
    exchange(place.outgoing, place.receiver, animation, 'pt-page-current', () => pagesAnimated(load));
    return;
  }
  place.receiver.classList.remove('dispnone');
  exchange(place.outgoing, place.receiver, animation, 'pt-sec-current', () => subScreenAnimated(load));
}

function pagesAnimated(load: ScreenLoad): void {
  window.scrollTo(0, 0);
  flipDivs();
  load.place.outgoing?.replaceChildren();
  tellScreen(load);
  // Taking the focus lays out the page, so it waits until the hook has changed it.
  requestAnimationFrame(() => beginFocus(load));
}

/** A message that has waited for the page keeps the focus until it is read. */
function beginFocus(load: ScreenLoad): void {
  if (isOvertaken(load)) return;
  const cover = document.querySelector('dialog[open]');
  if (cover) {
    cover.addEventListener('close', () => beginFocus(load), { once: true });
    return;
  }
  focusPage(load.place.receiver);
  letKeysScroll();
}

/**
 * Keyboard and screen reader start where the screen has put the focus, otherwise where the page says, or at its title.
 */
function focusPage(page: HTMLElement): void {
  if (document.activeElement !== document.body) return;
  const fields = [...page.querySelectorAll<HTMLElement>('[autofocus]')];
  const start = fields.find((field) => field.getClientRects().length > 0) ?? page.querySelector('h1');
  start?.focus({ preventScroll: true });
}

function subScreenAnimated(load: ScreenLoad): void {
  const { outgoing } = load.place;
  outgoing?.classList.add('dispnone');
  outgoing?.replaceChildren();
  tellScreen(load);
}

function tellScreen(load: ScreenLoad): void {
  runHook(fernlight.app, `${load.scrid}_Shown`);
  loader.scrSize();
  // The screen may have opened another one.
  if (!isOvertaken(load)) pageIsThere();
}

/** Exchanges two divisions of the current screen. */
function animateDivs(outgoingId: string, incomingId: string, animationValue: unknown): void {
  const outgoing = document.getElementById(outgoingId);
  const incoming = document.getElementById(incomingId);
  if (!incoming) return;
  incoming.classList.remove('dispnone');
  const number = fernlight.animation.getAnimation(animationValue);
  exchange(outgoing, incoming, number, 'pt-sec-current', () => outgoing?.classList.add('dispnone'));
}

const pageLoader = {
  type: 'PAGE' as LoadType,
  launchid: 0,
  loaddiv: 'page_1',
  currdiv: 'page_2' as ElementId,
  scrid: '',
  scrloid: '',
  animation: 0,
  /** The scripts of the page that was inserted last, in the order in which they run. */
  jsfiles: [] as string[],
  loadScreen: (scrid: ScreenId, layout: string, animation: unknown): void =>
    load('PAGE', scrid, layout, '', animation),
  loadSubScreen: (scrid: ScreenId, layout: string, division: string, animation: unknown): void =>
    load('SUBSCREEN', scrid, layout, division, animation),
  loadCallForm: (scrid: ScreenId, layout: string, division: string, animation: unknown): void =>
    load('CALLFORM', scrid, layout, division, animation),
  animateDivs,
};
publish(loader, pageLoader);
declare module '../namespace.ts' {
  interface Loader extends Published<typeof pageLoader> {}
  interface Data {
    /** Number of the current page's opening. A customer who leaves a screen and comes back is on another page. */
    opening?: number;
    /** `isBeforeLogin()` reads it. */
    beforeLogin?: boolean;
    scrid: ScreenId;
    scrloid: string;
    scrdiv: string;
    prevscrid: ScreenId;
    /** The screen's data tree, by node name. */
    // biome-ignore lint/suspicious/noExplicitAny: every screen has a tree of its own shape.
    scrdata: Record<string, any>;
    /** The latest records for the page: see `updateResponse`. */
    // biome-ignore lint/suspicious/noExplicitAny: every service has a reply of its own shape.
    scrresp: any;
    /** All records of the lists that have been searched, by node name. */
    scrdatabackup: Record<string, unknown>;
  }
}

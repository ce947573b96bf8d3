import { fernlight } from '../../runtime/namespace.ts';
import { isBlocked } from '../availability/switches.ts';
import { belongsTo } from '../session/owners.ts';
import { type PageState, readPlace, resumePlace } from './place.ts';
import { tellOpener, wishedOpener } from './wayNames.ts';

/*
 * The pages by which the customer has come, from the start to the current one. Every opening is noted here, so a
 * screen doesn't need to know who opens it.
 */

interface Page {
  screen: ScreenId;
  /** Its state when the customer left it. */
  place?: PageState;
  /** The customer has made a choice here: no way back leads past it. */
  isMenu?: boolean;
  /** Its order has been sent. The way back must not lead to its form again. */
  isDone?: boolean;
  /** Where its order leads when it is done. The pages between show how things were before it. */
  exit?: { screen?: ScreenId; isHome?: boolean };
  /** The page from which the customer has come back to it, until they tap something there. */
  backFrom?: Pick<Page, 'screen' | 'result'>;
  /** What it was opened with. `screenWith` knows the types of this and of the result. */
  given?: unknown;
  /** What it tells the page to which the customer returns. */
  result?: unknown;
}

const starts: ScreenId[] = ['SignUp', 'Login', 'LandingPage'];
let way: Page[] = [];
belongsTo('customer', {
  forget: () => {
    way = [];
  },
});

/** The page of a screen, if it is on the way. */
export const pageOf = (screen: ScreenId): Pick<Page, 'given' | 'result' | 'backFrom'> | undefined =>
  way[placeOf(screen)];

/** Marks the current page as a menu. */
export function announceMenu(): void {
  const page = way.at(-1);
  if (page) page.isMenu = true;
}

/** Notes where the order of the current page leads when it is done. */
export function announceExit(exit: Page['exit']): void {
  const page = way.at(-1);
  if (page) page.exit = exit;
}

/** The current page has done what it was opened for, unless it leads to other services too. */
export function finishPage(isDone = true): void {
  const page = way.at(-1);
  if (page) page.isDone = isDone && !page.isMenu;
}

/** Whether the current page has done what it was opened for. */
export const isFinished = (): boolean => way.at(-1)?.isDone ?? false;

/**
 * The current page has sent an order. If the customer leaves before the answer comes, the way back doesn't lead to
 * where they could send it again. The function that this returns ends that.
 */
export function guardOrder(): () => void {
  const page = way.at(-1);
  const wasDone = page?.isDone;
  finishPage();
  return () => {
    if (page) page.isDone = wasDone;
  };
}

/** One screen opens another, or leads back to it. `given` is for the page that opens. */
export function noteOpening(from: ScreenId, to: ScreenId, isBack = false, given?: unknown): void {
  if (way.length === 0) way = [{ screen: from }];
  // A page that has dropped out may still be on show when a link that has waited replaces the next one.
  const left = way[placeOf(from)] ?? way.at(-1)!;
  const before = left.screen === from ? leave(left, to, isBack) : way;
  const known = before.find(({ screen }) => screen === to);
  // A page that restarts automatically still knows from where the customer has come back to it.
  if (known && to !== from) known.backFrom = { screen: from, result: pageOf(from)?.result };
  // Even a page that has dropped out with an order needs what it was opened with if the order leads back to it.
  const page = known ?? { screen: to, given: pageOf(to)?.given };
  arrive(page, left, isBack, given);
  // A menu that leads to a page further back is where the customer comes from now.
  const isFromMenu = left.isMenu && !isBack;
  const opener = isFromMenu
    ? before.filter((one) => one !== known)
    : before.slice(0, known && before.indexOf(known));
  const next = starts.includes(to) ? [page] : [...opener, page];
  for (const { screen } of way) if (!next.some((one) => one.screen === screen)) tellOpener(screen);
  if (!known) tellOpener(to, from);
  way = next;
}

/**
 * Returns the pages that stay on the way when the customer leaves one. Pages that have only led on, and were never seen,
 * drop out. So do those that customers couldn't get past on the way back: one that they leave backwards, and one that
 * leads them on again automatically. After an order, the way ends at the service's home.
 */
function leave(left: Page, to: ScreenId, isBack: boolean): Page[] {
  const { screen: from } = left;
  const before = way.slice(0, placeOf(from) + 1);
  if (to === from) {
    left.place = undefined;
    left.isDone = false;
    return before;
  }
  if (fernlight.data.scrid === from) left.place = readPlace();
  const isTrap = (isBack || left.backFrom?.screen === to) && !starts.includes(from);
  if (left.isDone || isTrap) before.pop();
  if (!left.isDone || !left.exit?.screen) return before;
  // If the home isn't on the way, nothing but the start page stays.
  const home = placeOf(nextOnWayBack(left.exit.screen, left.exit.isHome));
  return before.slice(0, Math.max(0, home) + 1);
}

/** On the way back, customers find a page as they left it. Otherwise it begins with what it is given. */
function arrive(page: Page, left: Page, isBack: boolean, given: unknown): void {
  if (!isBack) {
    page.given = given;
    page.result = undefined;
  }
  // After an order, they look for their balance, which is at the top of the home.
  if (left.isDone && ['LandingPage', left.exit?.screen].includes(page.screen)) page.place = undefined;
  // A search would hide the payee they have just added, or the next one to pay.
  else if (page.place && (left.isDone || left.result !== undefined)) page.place.searches = {};
}

/** The page is there, and gets its former state back. */
export function resumePage(): void {
  const page = way.at(-1);
  if (page?.place) resumePlace(page.place);
  if (!page?.backFrom) return;
  const tapped = () => {
    page.backFrom = undefined;
  };
  document.getElementById(fernlight.data.scrdiv)?.addEventListener('click', tapped, { capture: true });
}

/**
 * Where leaving the page leads: to the previous page, or further back if the screen names that one. Once the page has done
 * its order, it leads to the service's home even if the customer hasn't been there. Pages that the bank has closed
 * since are passed by.
 */
export function nextOnWayBack(screen?: ScreenId, isHome = false): ScreenId {
  const before = way.slice(0, -1);
  const wished = !screen && wishedOpener(way.at(-1)?.screen ?? '');
  if (wished && !isBlocked(wished)) return wished;
  const named = before.findIndex((page) => page.screen === screen);
  const home = screen && !isBlocked(screen) ? screen : 'LandingPage';
  if (screen && isHome && named < 0 && way.at(-1)?.isDone) return home;
  const menu = before.map(({ isMenu }) => isMenu).lastIndexOf(true);
  const next = named < 0 ? before : before.slice(0, Math.max(named, menu) + 1);
  return next.filter((page) => !isBlocked(page.screen)).at(-1)?.screen ?? home;
}

/** The start page from which the customer has come. */
export const startOfWay = (): ScreenId => way[0]?.screen ?? 'Login';

const placeOf = (screen: ScreenId): number => way.findIndex((page) => page.screen === screen);

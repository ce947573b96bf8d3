import { fernlight } from '../runtime/namespace.ts';
import { type PageState, readPlace, resumePlace } from './place.ts';
import { belongsTo } from './session/owners.ts';
import { tellOpener, wishedOpener } from './wayNames.ts';

/*
 * The pages by which the customer has come, from the start to the one in front. Every opening is noted here, so a screen
 * needs to know nothing about who opens it.
 */

interface Page {
  screen: string;
  /** How he has left it. */
  place?: PageState;
  /** From here he has chosen: no way back leads past it. */
  isMenu?: boolean;
  /** Its order has gone out. Nobody wants to find its form again behind something else. */
  isDone?: boolean;
  /** Where that leads. The pages between show how things stood before it. */
  exit?: { screen?: string };
  /** The screen from which he has come back to it, until he taps on something there. */
  backFrom?: string;
}

const starts = ['SignUp', 'Login', 'LandingPage'];
let way: Page[] = [];
belongsTo('customer', {
  forget: () => {
    way = [];
  },
});

/** The page in front is a menu. */
export function announceMenu(): void {
  const page = way.at(-1);
  if (page) page.isMenu = true;
}

/** Where the order of the page in front leads when it is done. */
export function announceExit(exit: Page['exit']): void {
  const page = way.at(-1);
  if (page) page.exit = exit;
}

/** The page in front has done what it was opened for, unless it leads to other services too. */
export function finishPage(isDone = true): void {
  const page = way.at(-1);
  if (page) page.isDone = isDone && !page.isMenu;
}

/**
 * The page in front has sent an order. Whoever leaves it before the answer comes doesn't get back to where he could send it
 * again. What this answers ends that.
 */
export function guardOrder(): () => void {
  const page = way.at(-1);
  const wasDone = page?.isDone;
  finishPage();
  return () => {
    if (page) page.isDone = wasDone;
  };
}

/**
 * One screen opens another, or leads back to it. Pages that have only led on, and were never seen, drop out. So do those
 * that nobody would get past if he came back to them: one that he leaves backwards, and one that leads him on again by
 * itself.
 */
export function noteOpening(from: string, to: string, isBack = false): void {
  const shown = placeOf(from);
  const before = shown < 0 ? [{ screen: from }] : way.slice(0, shown + 1);
  const left: Page = before.at(-1)!;
  if (to === from) Object.assign(left, { place: undefined, isDone: false });
  else {
    if (fernlight.data.scrid === from) left.place = readPlace();
    const isTrap = (isBack || left.backFrom === to) && !starts.includes(from);
    if (left.isDone || isTrap) before.pop();
    const exit = left.isDone && left.exit?.screen;
    if (exit) before.splice(placeOf(nextOnWayBack(exit)) + 1);
  }
  const known = before.find(({ screen }) => screen === to);
  if (known) known.backFrom = from;
  const page = known ?? { screen: to };
  const next = starts.includes(to) ? [page] : [...before.slice(0, known && before.indexOf(known)), page];
  for (const { screen } of way) if (!next.some((one) => one.screen === screen)) tellOpener(screen);
  if (!known) tellOpener(to, from);
  way = next;
}

/** The page has come, and wants to look as it did. */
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
 * Where a customer finds himself who leaves the page: where he has come from, or further back on his way where the screen
 * names that.
 */
export function nextOnWayBack(screen?: string): string {
  const before = way.slice(0, -1);
  const wished = !screen && wishedOpener(way.at(-1)?.screen ?? '');
  if (wished) return wished;
  const named = before.findIndex((page) => page.screen === screen);
  const menu = before.map(({ isMenu }) => isMenu).lastIndexOf(true);
  const next = named < 0 ? before.at(-1) : before[Math.max(named, menu)];
  return next?.screen ?? screen ?? 'LandingPage';
}

/** Who has opened a screen that is on the way; the one before the page in front where it isn't. */
export const openerOf = (screen: string): string => way[placeOf(screen) - 1]?.screen ?? nextOnWayBack();

const placeOf = (screen: string): number => way.findIndex((page) => page.screen === screen);

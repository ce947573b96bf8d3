import { fernlight } from '../../runtime/namespace.ts';
import { forward } from './screens.ts';
import { pageOf } from './way.ts';

/** A screen that is opened with something, and may tell its opener what came of it. */
export interface ScreenWith<Given, Result = never> {
  screen: ScreenId;
  open(given: Given): void;
  /** For the row of a menu, which opens the screen with this. */
  with(given: Given): { screen: ScreenId; given: Given };
  /** What the screen was opened with. Undefined if something else has opened it, such as a link. */
  given(): Given | undefined;
  /** Replaces what the screen was opened with. Customers who come back to the screen find this. */
  keep(given: Given): void;
  /** Leaves a result for the page to which the customer returns. */
  handBack(result: Result): void;
  /** On that page: what the screen has handed back, if the customer has just come from it. */
  result(): Result | undefined;
}

/** A screen that never opens without it. */
export interface ScreenOnlyWith<Given> extends ScreenWith<Given> {
  given(): Given;
}

/**
 * Declares what a screen is opened with. Its page keeps that until it drops out of the way back, so nobody has to empty
 * anything.
 */
export const screenWith = <Given, Result = never>(screen: ScreenId): ScreenWith<Given, Result> => ({
  screen,
  open: (given) => fernlight.util.launchScreen(screen, forward, given),
  with: (given) => ({ screen, given }),
  given: () => pageOf(screen)?.given as Given | undefined,
  keep(given) {
    const page = pageOf(screen);
    if (page) page.given = given;
  },
  handBack(result) {
    const page = pageOf(screen);
    if (page) page.result = result;
  },
  result() {
    const from = pageOf(fernlight.data.scrid)?.backFrom;
    return from?.screen === screen ? (from.result as Result) : undefined;
  },
});

/** For a screen that no link opens, and no menu: it never opens without what it needs. */
export const screenOnlyWith = screenWith as <Given>(screen: ScreenId) => ScreenOnlyWith<Given>;

import { watchScreen } from '../../runtime/loader/watch.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { renewShownBalances } from '../../shell/accounts/list.ts';
import { tell } from '../../shell/question.ts';
import type { Outcome } from './outcome.ts';

/*
 * What a customer hears of an order when its screen can't show the result: the bank's answer is lost, or a link
 * has led him elsewhere meanwhile.
 */

/**
 * Where he sees what came of it: what he reads of the place, and the screen or the way there. A list on the order's own
 * page answers whether it has been fetched anew.
 */
export type SeenIn = [place: string, way: string | (() => void) | (() => Promise<unknown>)];

const dashboard: SeenIn = ['your balance', 'LandingPage'];

const codes = {
  success: 'QZR-ORDER-DONE',
  pending: 'QZR-ORDER-PENDING',
  failure: 'QZR-ORDER-REFUSED',
} as const;

export function tellOutcome(outcome: Outcome | undefined, [place] = dashboard): Promise<void> {
  if (outcome?.look !== 'failure') renewShownBalances();
  if (!outcome) return tell('QZR-ORDER-UNKNOWN', place);
  const { look, reference } = outcome;
  return tell(codes[look], reference ? `Reference number: ${reference}` : '');
}

/** Leads him there, and not back to where he could order it twice. */
export async function showPlace([, way] = dashboard): Promise<void> {
  if (typeof way === 'string') {
    fernlight.util.launchScreen(way, 10);
    return;
  }
  const hasLeft = watchScreen();
  const asked = way();
  if (!asked) return;
  if ((await asked) === true) return;
  // Where the bank can't be asked either, the order must not stand there to be confirmed again.
  if (!hasLeft()) fernlight.util.launchScreen('LandingPage', 10);
}

import { wrongPin } from '../../bank/paid.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { retrieve } from '../../runtime/store.ts';
import { refreshAccounts } from '../../shell/accounts/list.ts';
import { isBusy } from '../../shell/busy.ts';
import { tell } from '../../shell/question.ts';
import { returnTo } from '../../shell/screens.ts';
import { finishPage } from '../../shell/way.ts';
import type { Verdict } from '../result/result.ts';
import { type Outcome, wrongMpin } from './outcome.ts';

/*
 * What a customer hears of an order when its screen can't show the result: the bank's answer is lost, or a link
 * has led him elsewhere meanwhile.
 */

/**
 * Where he sees what came of it: what he reads of the place, and the screen or the way there. A list on the order's own
 * page answers whether it has been fetched anew.
 */
export type SeenIn<Order = unknown> = [
  place: string,
  way: string | ((order: Order) => void) | ((order: Order) => Promise<unknown>),
];

/** What an order does, and where the customer is led to see it when the bank's answer is lost. */
export type Effect<Order = unknown> =
  /** His balances change, so they are fetched anew. He sees them on the dashboard, unless another place tells more. */
  | { kind: 'money'; seenIn?: SeenIn<Order> }
  | { kind: 'change'; seenIn: SeenIn<Order> }
  /** Nothing changes: something is shown, such as a card's number, or he proves who he is. He may simply ask again. */
  | { kind: 'inquiry'; seenIn?: undefined };

interface Ordered {
  kind: Effect['kind'];
  seenIn?: SeenIn;
  /** What its result would be headed. */
  titles?: Partial<Record<Verdict, string>>;
}

const dashboard: SeenIn = ['your balance', 'LandingPage'];

const codes = {
  success: 'QZR-ORDER-DONE',
  pending: 'QZR-ORDER-PENDING',
  failure: 'QZR-ORDER-REFUSED',
} as const;

/** Tells what the result would have told: how the order is called, the bank's reason, and what is missing. */
export function tellOutcome(
  outcome: Outcome | undefined,
  { kind, seenIn: [place] = dashboard, titles = {} }: Ordered = { kind: 'money' },
): Promise<void> {
  if (kind === 'money') refreshBalances(outcome);
  if (!outcome) return tell('QZR-ORDER-UNKNOWN', place);
  const { verdict, reference, reason, isPartly, isUnclear } = outcome;
  if (isUnclear) return tell('PLQ-ERROR', reason);
  const title = titles[verdict];
  const words = [
    title,
    (verdict !== 'success' || isPartly) && (reason === wrongMpin ? wrongPin : reason),
    reference && `Reference number: ${reference}`,
  ];
  const text = words
    .filter(Boolean)
    .join('. ')
    .replace(/([.!?])\. /g, '$1 ');
  if (!title) return tell(codes[verdict], text);
  return tell(verdict === 'failure' ? 'PLQ-ERROR' : 'PLQ-INFORMATION', text);
}

/** Money has moved, or may have: no page may go on showing what was there before. */
export function refreshBalances(outcome?: Outcome): void {
  if (outcome?.verdict === 'failure' && !outcome.isPaid) return;
  globalThis.isAmtDebited = true;
  if (Qzr.custDetails.custId) void refreshAccounts({ background: true });
}

/**
 * Leads him there, and not back to where he could order it twice. Whom a KYC that was due has held may have renewed it with
 * the order: he is let go by the dashboard, which asks the bank first.
 */
export async function showPlace(seenIn = dashboard): Promise<void> {
  finishPage();
  const [, way] = retrieve('ENFREKYC') === 'Y' ? dashboard : seenIn;
  const hasLeft = watchScreen();
  const asked = typeof way === 'string' ? returnTo(way) : way(undefined);
  const isRenewed = (await asked) === true;
  // What answers nothing may still be on its way.
  if (hasLeft() || (!asked && isBusy())) return;
  // Whoever goes on from the renewed page comes back to it.
  if (isRenewed) finishPage(false);
  // Where the place can't be had or is switched off, the order must not stand there to be confirmed again.
  else returnTo('LandingPage');
}

import { wrongPin } from '../../bank/paid.ts';
import type { Notice, Verdict } from '../../bank/service.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { isBusy } from '../../shell/busy.ts';
import { noteOutcome } from '../../shell/orders.ts';
import { isHeldByKyc } from '../../shell/page.ts';
import { tell } from '../../shell/question.ts';
import { returnTo } from '../../shell/screens.ts';
import { finishPage } from '../../shell/way.ts';
import { type Outcome, wrongMpin } from './outcome.ts';

/*
 * What customers read about an order if its screen can't show the result: the bank's answer is lost, or a link has
 * led them elsewhere.
 */

/**
 * Where the customer sees the outcome: the name of the place, and its screen or the function that leads there. For a
 * list on the order's own page, the function returns whether the list was fetched again.
 */
export type SeenIn<Order = unknown> = [
  place: string,
  way: string | ((order: Order) => void) | ((order: Order) => Promise<unknown>),
];

/** What an order does, and where customers can see it if the bank's answer is lost. */
export type Effect<Order = unknown> =
  /**
   * Balances change, so they are fetched again. Customers see them on the dashboard, unless another place tells more.
   */
  | { kind: 'money'; seenIn?: SeenIn<Order> }
  | { kind: 'change'; seenIn: SeenIn<Order> }
  /**
   * Nothing changes: customers see something, such as a card's number, or prove who they are. They can simply ask
   * again.
   */
  | { kind: 'inquiry'; seenIn?: undefined };

interface Ordered {
  kind: Effect['kind'];
  seenIn?: SeenIn;
  /** The titles that its result would have. */
  titles?: Partial<Record<Verdict, string>>;
  /** What was ordered. Heads the message if there is no such title. */
  name?: string;
  /** Replaces the usual words for an unknown outcome. */
  doubt?: Notice;
}

const dashboard: SeenIn = ['your balance', 'LandingPage'];

const codes = {
  success: 'QZR-ORDER-DONE',
  pending: 'QZR-ORDER-PENDING',
  failure: 'QZR-ORDER-REFUSED',
} as const;

/**
 * Ends an order whose screen can't show the outcome. An answer that says nothing is as good as none: the bank may have
 * carried out the order.
 */
export async function endUnseen(
  outcome: Outcome | undefined,
  order: Ordered,
  hasLeft: () => boolean,
  isAnswered = false,
): Promise<void> {
  if (order.kind !== 'inquiry') {
    await tellOutcome(outcome, order);
    if (!hasLeft()) void showPlace(order.seenIn);
  } else if (!hasLeft()) await tell(isAnswered ? 'QZR-LOGIN-TECH' : 'PLQ-NETWORKERROR');
}

/** Remembers, until it is told, where customers can look for the outcome of an order that is on its way. */
export function expectOutcome({ kind, seenIn: [place] = dashboard }: Ordered): void {
  if (kind !== 'inquiry') noteOutcome(place);
}

/** Why an order isn't confirmed yet, if the bank says it, and what to do before it is sent again. */
export function whyPending(
  reason: string | undefined,
  { kind, seenIn: [place] = dashboard }: Ordered,
): string {
  const again = kind === 'money' ? 'pay again' : 'send it again';
  return inSentences([reason, kind !== 'inquiry' && `Please check ${place} before you ${again}.`]);
}

const inSentences = (parts: (string | false | undefined)[]): string =>
  parts
    .filter(Boolean)
    .join('. ')
    .replace(/([.!?])\. /g, '$1 ');

/** Says what the result would have said: the name of the order, the bank's reason, and what is missing. */
export function tellOutcome(outcome: Outcome | undefined, order: Ordered): Promise<void> {
  const { seenIn: [place] = dashboard } = order;
  const read = tell(...inWords(outcome, place, order));
  noteOutcome(place, document.querySelector<HTMLDialogElement>('#popup_container'));
  return read;
}

function inWords(outcome: Outcome | undefined, place: string, order: Ordered): Parameters<typeof tell> {
  const { titles = {}, name: title, doubt } = order;
  if (!outcome) return doubt ?? ['QZR-ORDER-UNKNOWN', place, { title }];
  const { verdict, reference, reason, isPartly, isUnclear } = outcome;
  if (isUnclear) return ['PLQ-ERROR', reason];
  const result = titles[verdict];
  const isSaid = verdict !== 'success' || isPartly;
  const why = isSaid && (reason === wrongMpin ? wrongPin : reason);
  const text = inSentences([
    result,
    verdict === 'pending' && !isPartly ? whyPending(reason, order) : why,
    reference && `Reference number: ${reference}`,
  ]);
  if (!result) return [codes[verdict], text, { title }];
  return [verdict === 'failure' ? 'PLQ-ERROR' : 'PLQ-INFORMATION', text];
}

/**
 * Leads the customer there, and never back to a form that could be sent twice. If an overdue KYC held up the
 * customer, this order may have renewed it. So they go to the dashboard, which asks the bank first.
 */
async function showPlace(seenIn = dashboard): Promise<void> {
  finishPage();
  const [, way] = isHeldByKyc() ? dashboard : seenIn;
  const hasLeft = watchScreen();
  const asked = typeof way === 'string' ? returnTo(way) : way(undefined);
  const isRenewed = (await asked) === true;
  // A function that returns nothing may still be waiting for the bank.
  if (hasLeft() || (!asked && isBusy())) return;
  // If the customer goes on from the refreshed page, the way back leads to it.
  if (isRenewed) finishPage(false);
  // If the place is switched off or can't be opened, the order must not be left there to be confirmed again.
  else returnTo('LandingPage');
}

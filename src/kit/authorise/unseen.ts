import { notPaid, rejected, wrongPin } from '../../bank/paid.ts';
import type { Verdict } from '../../bank/service.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { isBusy } from '../../shell/busy.ts';
import { isHeldByKyc } from '../../shell/navigation/page.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { finishPage } from '../../shell/navigation/way.ts';
import { isMessageOpen, tell } from '../../shell/question.ts';
import { noteOutcome, pause } from '../../shell/requests/orders.ts';
import { type Outcome, wrongMpin } from './outcome.ts';

/*
 * What customers read about an order if its screen can't show the result: the bank's answer is lost, or a link has
 * led them elsewhere.
 */

/**
 * Where the customer sees the outcome: the name of the place, and its screen or the function that leads there. For a
 * list on the order's own page, the function returns whether the list was fetched again.
 */
export type SeenIn<Draft = unknown> = [
  place: string,
  way: ScreenId | ((draft: NoInfer<Draft>) => void) | ((draft: NoInfer<Draft>) => Promise<unknown>),
];

/** What an order does, and where customers can see it if the bank's answer is lost. */
export type Effect<Draft = unknown> =
  /**
   * Balances change, so they are fetched again. Customers see them on the dashboard, unless another place tells more.
   * `paysNobody` if the customer gets the money, such as that of a deposit they close, or if it is only blocked.
   */
  | { kind: 'money'; seenIn?: SeenIn<Draft>; paysNobody?: boolean }
  | { kind: 'change'; seenIn: SeenIn<Draft> }
  /**
   * Nothing changes: customers see something, such as a card's number, or prove who they are. They can simply ask
   * again.
   */
  | { kind: 'inquiry'; seenIn?: undefined };

interface Ordered {
  kind: Effect['kind'];
  seenIn?: SeenIn;
  paysNobody?: boolean;
  /** The titles that its result would have. */
  titles?: Partial<Record<Verdict, string>>;
  /** What was ordered, in one line. Heads every message about it. */
  name?: string;
}

const dashboard: SeenIn = ['your balance', 'LandingPage'];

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
  if (order.kind === 'inquiry') {
    if (!hasLeft()) await tell(isAnswered ? 'QZR-LOGIN-TECH' : 'PLQ-NETWORKERROR');
    return;
  }
  await tellOutcome(outcome, order);
  if (!hasLeft()) void showPlace(order.seenIn);
}

/** Remembers, until it is told, where customers can look for the outcome of an order that is on its way. */
export function expectOutcome({ kind, seenIn: [place] = dashboard }: Ordered): void {
  if (kind !== 'inquiry') noteOutcome(place);
}

/**
 * Why an order has ended like that, in the bank's words. If it isn't clearly done or refused, they are followed by what
 * the customer should know before they send it again.
 */
export function explain(
  { verdict, reason, isPartly, isPaid }: Pick<Outcome, 'verdict' | 'reason' | 'isPartly' | 'isPaid'>,
  { kind, paysNobody, seenIn: [place] = dashboard }: Ordered,
): string {
  const isClear = verdict === 'success' || verdict === 'failure' || isPartly || isPaid || kind === 'inquiry';
  if (isClear) return reason === rejected ? notPaid : (reason ?? '');
  const isPayment = kind === 'money' && !paysNobody;
  const what = isPayment
    ? `The money ${verdict === 'debited' ? 'has' : 'may have'} left your account`
    : 'Your request may already have been carried out';
  return inSentences([reason, what, `Please check ${place} before you ${isPayment ? 'pay' : 'try'} again.`]);
}

export const inSentences = (parts: (string | false | undefined)[]): string =>
  parts
    .filter(Boolean)
    .join('. ')
    .replace(/([.!?])\. /g, '$1 ');

/** Says what the result would have said: the name of the order, the bank's reason, and what is missing. */
export function tellOutcome(outcome: Outcome | undefined, order: Ordered): Promise<void> {
  const { seenIn: [place] = dashboard } = order;
  const read = tell(...inWords(outcome, order));
  noteOutcome(place, document.querySelector<HTMLDialogElement>('#popup_container'));
  return read;
}

/** These messages name the outcome themselves, for orders without a title for it. */
const codes = {
  success: 'QZR-ORDER-DONE',
  pending: 'QZR-ORDER-PENDING',
  failure: 'QZR-ORDER-REFUSED',
  debited: 'QZR-ORDER-DEBITED',
} as const;

function inWords(outcome: Outcome | undefined, order: Ordered): Parameters<typeof tell> {
  const { titles = {}, name: title } = order;
  const reason = outcome?.reason === wrongMpin ? wrongPin : outcome?.reason;
  if (!outcome || outcome.isUnclear) {
    const text = explain({ verdict: 'pending', reason }, order);
    return [reason ? 'PLQ-ERROR' : 'QZR-ORDER-UNKNOWN', text, { title }];
  }
  const { verdict, reference, isPartly } = outcome;
  const why = (verdict !== 'success' || isPartly) && explain({ ...outcome, reason }, order);
  const result = titles[verdict];
  const text = inSentences([result, why, reference && `Reference number: ${reference}`]);
  if (!result) return [codes[verdict], text, { title }];
  return [verdict === 'failure' ? 'PLQ-ERROR' : 'PLQ-INFORMATION', text, { title }];
}

/**
 * Leads the customer to the place, and never back to a form that could be sent twice. If an overdue KYC held up the
 * customer, this order may have renewed it. So they go to the dashboard, which asks the bank first.
 */
async function showPlace(seenIn = dashboard): Promise<void> {
  finishPage();
  const [, way] = isHeldByKyc() ? dashboard : seenIn;
  const hasLeft = watchScreen();
  const isListUpToDate = (await (typeof way === 'string' ? returnTo(way) : way(undefined))) === true;
  // A function may return while what it has begun still waits for the bank or the customer.
  while (!hasLeft() && (isBusy() || isMessageOpen())) await pause();
  if (hasLeft()) return;
  // The customer is still on the order's page. If its list shows the outcome, the way back may lead here again.
  if (isListUpToDate) finishPage(false);
  // Otherwise the place is switched off or can't be opened, and the order must not stay to be confirmed again.
  else returnTo('LandingPage');
}

import type { OrderService } from '../../bank/service.ts';
import { reportFault } from '../../runtime/fault.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';
import { update } from '../../runtime/update.ts';
import { sentAmount } from '../../shell/amounts/amountTexts.ts';
import { reopenPage } from '../../shell/navigation/screens.ts';
import { announceExit, finishPage } from '../../shell/navigation/way.ts';
import { isUnlockedFor, lockPayer } from '../../shell/payments/payer.ts';
import { tell } from '../../shell/question.ts';
import { type Authorisation, authorise, type Purpose } from '../authorise/authorise.ts';
import { leaveAuthorisation } from '../authorise/entry.ts';
import type { AnswerRules, Outcome } from '../authorise/outcome.ts';
import {
  type Answered,
  type OrderRules,
  type SendRules,
  sendOrder,
  tellRefusal,
} from '../authorise/sendOnce.ts';
import { type Effect, endUnseen, explain, tellOutcome } from '../authorise/unseen.ts';
import { orderWithMpin } from '../mpinSheet/mpinSheet.ts';
import { paintResult, type Result } from '../result/result.ts';
import { offerAgain } from '../result/tryAgain.ts';
import { inShort, paintRows, type Row } from '../rows/rows.ts';
import { defineViews, type ViewName, type ViewOptions, type Views } from '../views/views.ts';
import { leaveTo, type WayOut } from '../views/wayOut.ts';
import { newDraft } from './draft.ts';
import { oneAtATime } from './taps.ts';

/**
 * What a step returns once it has run: true to go on; a record to go on and keep it in the draft; "leave" to lead the
 * customer out of the screen, "again" to begin with the same entries, "restart" to reopen the screen. With false or
 * undefined, customers stay where they are, and know why.
 */
export type StepResult<Draft> = Partial<Draft> | boolean | Way | undefined;
type Way = 'leave' | 'again' | 'restart';

/** Something that happens between two views, such as a form's checks or the bank's. Gets the last outcome. */
type Between<Draft> = (draft: Draft, last: Outcome) => StepResult<Draft> | Promise<StepResult<Draft>>;

/** A view that only some orders have. `read` runs when the customer goes on from it. */
interface Stop<Draft> {
  view: ViewName;
  only(draft: Draft): boolean;
  read?: Between<Draft>;
}

/**
 * Where a refusal leaves customers: at the result, which says why. Otherwise they read it in a message. Then the
 * panel is open for another try, they are back where they confirmed, or they go one of the ways.
 */
export type Refused = 'result' | 'open' | 'back' | Way;

/** Runs once the panel has closed, if the screen handles the refusal itself. */
type AfterRefusal = () => void | Promise<void>;

/** The step that sends the order: what goes to the bank, and what comes of it. */
export type OrderStep<Draft> = Rules<Draft, object | ((mpin: string) => object), unknown> & {
  /** Its row says how the customer confirms it. A carrier does all that itself. */
  service: OrderService | Carrier;
};

type Rules<Draft, Request, Reply> = Effect<Draft> & Details<Draft, Request, Reply>;

interface Details<Draft, Request, Reply>
  extends Omit<SendRules, keyof AnswerRules>,
    Pick<Authorisation, 'events' | 'paysOn'> {
  /**
   * The amount that MPIN and OTP authorise, as customers read it, if the service needs it (`TXN_Amt`). If a service
   * needs it without grouping, it is in the request.
   */
  sum?(draft: Draft): unknown;
  /** The step is left out if this returns false. */
  only?(draft: Draft): boolean;
  /**
   * Before login: the payment, with payee and amount, for which the payer's accounts are unlocked. The step is left out
   * as long as they are.
   */
  payment?(draft: Draft): string;
  /**
   * What the service gets, or undefined if data are missing. A flow asks for it twice, as some services need a
   * different code in each step. With the MPIN alone, it may be a function that makes the whole body.
   */
  request(draft: Draft, purpose: Purpose): Request | undefined;
  /** What the bank's answer says besides the outcome, for the rows of the result and the steps that follow. */
  keep?(answer: Reply, outcome: Outcome): Partial<Draft>;
  /** Replaces parts of the result. */
  result?(outcome: Outcome, draft: Draft): Partial<Result>;
  /** Unless given, the result. In a flow without one, customers return to where they confirmed. */
  refused?: Refused | ((outcome: Outcome, answer: Reply) => Refused | AfterRefusal);
}

/** Sends an order by the row of its service, which knows how it is confirmed, what it takes and what its answer says. */
export const order = <Draft, Request extends object, Reply>(
  service: OrderService<Request, Reply>,
  // The row alone says what the service takes, or a request that lacks a member would pass.
  rules: Rules<Draft, NoInfer<Request>, Reply>,
): OrderStep<Draft> => ({ service, ...rules }) as OrderStep<Draft>;

/**
 * Carries out an order in its own way, such as with a UPI PIN or on a partner's page. Returns undefined if nothing was
 * sent, or if the customer has already read the outcome.
 */
export type Carrier = (request: object, order: Carried) => Promise<Answered | undefined>;

/** The rules of the order that is carried out, and what connects its carrier with the screen. */
export type Carried = OrderRules & {
  /** Reports an outcome that is only known after the carrier has returned. */
  settled(answered: Answered): void;
  /** The page's views, for a carrier with a panel of its own. */
  views: Views<string>;
};

type Step<Draft> = ViewName | Between<Draft> | Stop<Draft> | OrderStep<Draft>;

export interface OrderFlow<Draft> {
  /** In their order: views of the page, which wait for the customer, and what happens between them. */
  steps: Step<Draft>[];
  /** Who, what and how much: on the confirmation and on the result. */
  rows(draft: Draft): Row[];
  /** Where the screen leads when it is left, or what leads the customer out of it. */
  exit?: WayOut | (() => void);
  /**
   * The page shows what its order changes, so the customer can come back to it. Other pages drop out of the way back when
   * their order is done: nobody wants to send it again.
   */
  stays?: true;
  /** What differs from the usual in the frame or the way back of views, by their names. */
  views?: Record<string, ViewOptions>;
  /** What the back key does while the customer authorises the order: close the panel, or leave the screen as well. */
  panelBack?: 'close' | 'leave';
  /**
   * Fetches again what the bank supplied for one attempt, such as the free times of a day. "Try again" runs it first,
   * and stops if it returns undefined.
   */
  renew?(): Promise<unknown>;
  /**
   * The view with which another try begins, if the way from the first one is long. Null if what the order is about is
   * only good for one try.
   */
  again?: string | null;
  /** The screen's own views, if several orders share them. */
  shared?: Views<string>;
}

/** The flow of an order, from its form to its result. Returns the operations of the screen. */
export function orderFlow<Draft extends object>(flow: OrderFlow<Draft>) {
  const steps = flow.steps.flatMap(withReader);
  const views = flow.shared ?? defineViews(viewsOf(flow, leave));
  if (typeof flow.exit === 'object') announceExit(flow.exit);
  const { draft, remember, recall } = newDraft<Draft>();
  const hasResult = steps.includes('result');
  let last: Outcome = { verdict: 'pending' };
  /** The view with which the order has begun. */
  let start = nameOf(steps[0])!;
  const { once, hold } = oneAtATime();

  function leave(): void {
    // The result of a refused order leads where all results do.
    if (views.front() === 'result' && !flow.stays) finishPage();
    if (typeof flow.exit === 'function') flow.exit();
    else leaveTo(flow.exit);
  }

  const ways: Record<Way, () => unknown> = { leave, again: beginAgain, restart: reopenPage };

  /** For an order that begins with something known: keeps it, and shows the first view with it, or another. */
  function begin(known: Partial<Draft>, view = nameOf(steps[0])!): void {
    update(draft, known);
    // A view outside the flow, which the customer only looked at, is no place to begin again.
    if (steps.some((step) => nameOf(step) === view)) start = view;
    show(view);
  }

  /**
   * Begins again after a refusal. What the customer entered stays. What the bank supplied is fetched again on the
   * way, and payers who haven't logged in must prove again who they are.
   */
  async function beginAgain(): Promise<void> {
    if (flow.renew && !(await flow.renew())) return;
    if (!isLoggedIn()) lockPayer();
    const view = flow.again ?? start;
    recall(view);
    show(view);
  }

  function proceed(): Promise<void> {
    offerAgain(flow.again === null ? undefined : () => once(beginAgain));
    return once(() => {
      const front = views.front();
      // What an earlier try found out after this view may be wrong for the next.
      recall(front);
      return run(steps.findIndex((step) => nameOf(step) === front) + 1);
    });
  }

  /** Runs the steps from one on, up to the next that waits for the customer. */
  async function run(from: number): Promise<void> {
    const hasLeft = watchScreen();
    for (const step of steps.slice(from)) {
      if (typeof step === 'function') {
        const said = await step({ ...draft }, last);
        if (hasLeft() || !said) return;
        if (typeof said === 'string') {
          await ways[said]();
          return;
        }
        if (said !== true) update(draft, said);
      } else if (typeof step === 'string' || isWanted(step, draft)) {
        if (isOrder(step)) await send(step);
        else show(nameOf(step)!);
        return;
      }
    }
  }

  function show(name: string): void {
    remember(name);
    if (name === 'confirm') paintRows('orderRows', flow.rows(draft));
    views.show(name);
  }

  async function send(step: OrderStep<Draft>): Promise<void> {
    const { service } = step;
    if (typeof service === 'object' && !service.proof) {
      await authoriseStep(step, service);
      return;
    }
    // A copy, as the customer may go back and change the draft while the panel of a carrier is late.
    const request = step.request({ ...draft }, 'transaction');
    const sent = remember('sent');
    const rules = rulesOf(step);
    if (!request) await tell('QZR-LOGIN-TECH');
    else if (typeof service === 'function') {
      const hasLeft = watchScreen();
      // A customer who has moved on may be at the next order by then.
      const settled = (answered: Answered) =>
        hasLeft() ? tellOutcome(answered, rules) : hold(() => takeOutcome(step, sent, answered));
      await takeOutcome(step, sent, await service(request, { ...rules, views, settled }));
    } else if (service.proof === 'mpin') {
      const answered = await orderWithMpin(request, { ...rules, service, showsRefusal: true });
      await takeOutcome(step, sent, answered);
    } else await takeOutcome(step, sent, await sendOrder(service, request as object, rules));
  }

  async function authoriseStep(step: OrderStep<Draft>, service: OrderService): Promise<void> {
    let sent = draft;
    const answered = await authorise(service, {
      ...rulesOf(step),
      views,
      payment: step.payment?.(draft),
      request(purpose) {
        sent = remember('sent');
        const request = step.request(draft, purpose);
        return request && step.sum ? { ...request, TXN_Amt: sentAmount(step.sum(draft)) } : request;
      },
      staysOpen: (outcome, answer) => endOf(step, outcome, answer) === 'open',
    });
    await takeOutcome(step, sent, answered);
  }

  /** If a function leads the customer to where they can see the order, it gets the draft. */
  function rulesOf(step: OrderStep<Draft>) {
    const [place, way] = step.seenIn ?? [];
    const seenIn = place && [place, typeof way === 'function' ? () => way(draft) : way];
    // Customers must read what they type their MPIN for, and later which order a message is about.
    const moved = inShort(flow.rows(draft), step.sum?.(draft));
    const name = step.name || moved || document.getElementById('header_title')?.textContent || '';
    return { ...step, seenIn, name } as OrderRules & { name: string };
  }

  function endOf(
    { refused }: OrderStep<Draft>,
    outcome: Outcome,
    answer: unknown,
  ): Refused | AfterRefusal | undefined {
    if (outcome.verdict === 'debited') return 'result';
    if (outcome.verdict !== 'failure') return undefined;
    const chosen = typeof refused === 'function' ? refused(outcome, answer) : refused;
    return chosen ?? (hasResult ? 'result' : 'back');
  }

  /** Takes the bank's answer, unless the customer has already heard all that there is to say. */
  async function takeOutcome(step: OrderStep<Draft>, sent: Draft, answered?: Answered): Promise<void> {
    if (!answered) return;
    // The result shows what was sent, whatever the form says by now.
    update(draft, sent);
    const { reply, ...outcome } = answered;
    const { verdict } = outcome;
    last = outcome;
    try {
      // Without a result view, only a message can say what is in doubt.
      if (!hasResult && step.kind !== 'inquiry' && (verdict === 'pending' || verdict === 'debited')) {
        await endUnseen(outcome, rulesOf(step), watchScreen());
        return;
      }
      const end = endOf(step, outcome, reply);
      if (typeof end === 'function') {
        await end();
        return;
      }
      if (end && end !== 'result') {
        await tellRefusal(outcome);
        if (end in ways) await ways[end as Way]();
        return;
      }
      // What is only good for one try is used up by a refusal too.
      const isDone = step.kind !== 'inquiry' && (verdict !== 'failure' || flow.again === null);
      if (isDone && !flow.stays) finishPage();
      update(draft, step.keep?.(reply, outcome));
      update(sent, draft);
      if (outcome.isPartly) await tell('PLQ-ERROR', outcome.reason);
      if (hasResult) paintResult(resultOf(step, outcome, draft, flow.rows(draft)));
      if (end) views.show('result');
      else await run(steps.indexOf(step) + 1);
    } catch (error) {
      reportFault('Reading the answer to an order', error);
      await endUnseen(outcome, rulesOf(step), watchScreen(), true);
      if (step.kind === 'inquiry') leave();
    }
  }

  return {
    begin,
    proceed,
    leave,
    /** Another order of the same kind. */
    restart: reopenPage,
    beginAgain,
    backPressed: views.back,
    draft,
  };
}

/** What the result view shows, unless the order's own `result` replaces a part. */
function resultOf<Draft>(step: OrderStep<Draft>, outcome: Outcome, draft: Draft, rows: Row[]): Result {
  const { kind, titles = {}, result } = step;
  const { verdict, reference, time } = outcome;
  const reason = verdict === 'success' ? '' : explain(outcome, step as Effect);
  // An order that may still fail never has the title of a success, and neither does a refusal.
  const usual = {
    success: '',
    pending: 'Not confirmed yet',
    failure: 'Not carried out',
    debited: 'Payment not accepted',
  };
  const title = titles[verdict] ?? usual[verdict];
  const own = result?.(outcome, draft);
  return {
    verdict,
    title,
    reference,
    time,
    reason,
    rows,
    paysLater: kind !== 'money',
    ...own,
    // Whatever else the result says, the customer must read where the money is, or may be.
    ...(verdict === 'pending' && { title, reason: own?.reason || reason }),
    ...(verdict === 'debited' && { title, reason }),
  };
}

const isOrder = <Draft>(step: Step<Draft>): step is OrderStep<Draft> =>
  typeof step === 'object' && 'request' in step;

function isWanted<Draft>(step: Stop<Draft> | OrderStep<Draft>, draft: Draft): boolean {
  if (step.only && !step.only(draft)) return false;
  return !('payment' in step) || !step.payment || !isUnlockedFor(step.payment(draft));
}

/** The name of a step that is a view. */
function nameOf<Draft>(step: Step<Draft>): string | undefined {
  if (typeof step === 'string') return step;
  return typeof step === 'object' && 'view' in step ? step.view : undefined;
}

/** A view that is left out takes its reader with it. */
function withReader<Draft>(step: Step<Draft>): Step<Draft>[] {
  if (typeof step !== 'object' || !('view' in step) || !step.read) return [step];
  const { only, read } = step;
  return [step, (draft, last) => !only(draft) || read(draft, last)];
}

function viewsOf<Draft>(
  { steps, views = {}, panelBack }: OrderFlow<Draft>,
  leave: () => void,
): Record<string, ViewOptions> {
  const names = steps.map(nameOf).filter((name) => name !== undefined);
  const isPayment = steps.some((step) => isOrder(step) && step.kind === 'money');
  const leavePanel = () => {
    leaveAuthorisation();
    if (panelBack === 'leave') leave();
  };
  const usual: Record<string, ViewOptions> = {
    // The rows don't say what changes. The title of the form or the page does, also above the MPIN.
    confirm: { title: isPayment ? 'Confirm' : views.form?.title },
    authorise: { header: false, back: panelBack ? leavePanel : null },
    result: { header: false, back: leave },
  };
  const [first] = names;
  return Object.fromEntries(
    [...new Set([...names, ...Object.keys(usual), ...Object.keys(views)])].map((name) => [
      name,
      { ...usual[name], ...(name === first && { back: leave }), ...views[name] },
    ]),
  );
}

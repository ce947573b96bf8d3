import { inOwnWords } from '../../bank/answers.ts';
import type { UserId } from '../../bank/ids.ts';
import type { ChangeService, Service, Verdict } from '../../bank/service.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { guardOrder } from '../../shell/navigation/way.ts';
import { tell } from '../../shell/question.ts';
import { askBank, type CallOptions } from '../../shell/requests/callBank.ts';
import { noteChanges } from '../../shell/requests/records.ts';
import { type AnswerRules, type Outcome, readOutcome } from './outcome.ts';
import { type Effect, endUnseen, expectOutcome } from './unseen.ts';

/** Before login, the payer. The same customer may have logged in by the time the bank answers. */
const payer = (): UserId => Qzr.custDetails.userId || Qzr.prelogin.custId || '';

interface Sent<Reply> {
  /** Undefined if none came: nobody knows then whether the order was carried out, and it must not go out again. */
  reply?: Reply;
  /** What the service says about that. */
  reason?: string;
}

/**
 * Sends an order. Returns undefined if the customer has read why it was refused, or if the session has ended by then.
 * An area can pass its own `call` to the bank.
 */
export function sendOnce<Request extends object, Reply>(
  service: Service<Request, Reply>,
  body: NoInfer<Request>,
  options: CallOptions = {},
  customerId = payer,
  call: typeof askBank<Request, Reply> = askBank,
): Promise<Sent<Reply> | undefined> {
  const customer = customerId();
  let unanswered: Sent<Reply> | undefined;
  const lost = (reason?: string) => {
    unanswered = { reason };
  };
  const endGuard = guardOrder();
  // Not awaited: a waiting function keeps its variables, and the body may hold the MPIN.
  return call(service, body, { ...options, lost }).then((reply) => {
    endGuard();
    return customerId() === customer ? (reply ? { reply } : unanswered) : undefined;
  });
}

export type OrderRules = SendRules & Effect;

export interface SendRules extends AnswerRules {
  /** Runs when the bank has answered, wherever the customer is by then. Gets no outcome if the answer is lost. */
  answered?(outcome?: Outcome, reply?: unknown): void;
  /** Comes back with the reply, if it isn't what the service's row says. */
  callId?: string;
  /** Without a panel: runs when the bank has refused to take the order, and the customer has read why. */
  afterFailure?: CallOptions['afterFailure'];
  /** What is ordered, in one line. Heads the messages about it. Unless given, the title of the page. */
  name?: string;
  /** Titles of the result, which customers also read if they have moved on. */
  titles?: Partial<Record<Verdict, string>>;
}

export type Answered<Reply = unknown> = Outcome & { reply: Reply };

/** Sends an order and reads its outcome. Returns undefined if this screen has nothing more to say about it. */
export const sendOrder = <Request extends object, Reply>(
  { says, changes, ...service }: ChangeService<Request, Reply>,
  body: NoInfer<Request>,
  order: OrderRules,
): Promise<Answered<Reply> | undefined> => {
  const { callId, afterFailure } = order;
  // Without `says`, a refusal is a reply too. It is read below.
  const sending = sendOnce<Request, Reply>(service, body, { callId, afterFailure });
  return settle({ says, changes }, sending, order);
};

/** Like `sendOrder`, for an order that is sent in its own way. */
export async function settle<Reply>(
  service: AnsweredService<Reply>,
  sending: Promise<Sent<Reply> | undefined>,
  order: OrderRules,
): Promise<Answered<Reply> | undefined> {
  const hasLeft = watchScreen();
  const name = order.name || document.getElementById('header_title')?.textContent || '';
  expectOutcome(order);
  const sent = await sending;
  if (!sent) return undefined;
  const outcome = noteAnswer(service, sent, order);
  return conclude(outcome, sent.reply, { ...order, name }, hasLeft);
}

type AnsweredService<Reply> = Pick<Service<object, Reply>, 'says'> & Partial<Pick<ChangeService, 'changes'>>;

/** Reads the answer to an order, and notes what has changed. Returns undefined if nobody knows the outcome. */
export function noteAnswer<Reply>(
  { says, changes = [] }: AnsweredService<Reply>,
  { reply, reason }: Sent<Reply>,
  { kind, answered }: OrderRules,
): Outcome | undefined {
  const outcome: Outcome | undefined = reason
    ? { verdict: 'pending', isUnclear: true, reason }
    : readOutcome(reply, { says: says as Service['says'], kind });
  noteChanges(kind === 'money' ? ['accounts', ...changes] : changes, outcome);
  answered?.(outcome, reply);
  return outcome;
}

/**
 * Returns the outcome if the page can show it. If not, the customer reads it in a message, wherever they are by then.
 */
export async function conclude<Reply>(
  outcome: Outcome | undefined,
  reply: Reply | undefined,
  order: OrderRules,
  hasLeft: () => boolean,
): Promise<Answered<Reply> | undefined> {
  if (outcome && !outcome.isUnclear && !hasLeft()) return { ...outcome, reply: reply as Reply };
  await endUnseen(outcome, order, hasLeft, Boolean(reply));
  return undefined;
}

export const tellRefusal = ({ notice, reason, errorCode }: Outcome): Promise<void> =>
  tell(...(notice ?? inOwnWords(errorCode, reason)));

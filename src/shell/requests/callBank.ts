import { inOwnWords, readAnswer, technical } from '../../bank/answers.ts';
import type { FailureRules, Notice, Service } from '../../bank/service.ts';
import { holdPage } from '../../runtime/loader/busy.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import type { Answer, BankRequest, ServerError } from '../../runtime/server/request.ts';
import { sendRequest } from '../../runtime/server/send.ts';
import { endBusy, startBusy } from '../busy.ts';
import { noteSending } from '../payments/askedPayments.ts';
import { tell } from '../question.ts';
import { announceOrder } from './orders.ts';

// biome-ignore lint/suspicious/noExplicitAny: every service has a reply of its own shape.
type Body = any;

export type { Notice };

/** Why a request has no good reply, whatever the customer reads about it. */
export type Cause =
  /** The phone has refused to send it. */
  | 'unsent'
  | 'unreachable'
  /** The bank asks for patience. */
  | 'unavailable'
  /** The bank has stopped the request before the service could answer, and says why. */
  | 'stopped'
  /** The service says why. */
  | 'refused'
  /** The service has nothing for the customer. */
  | 'empty'
  /** Nobody says why. */
  | 'technical';

export interface CallOptions {
  /** Comes back with the reply. Unless given, the service's name. */
  callId?: string;
  /** Keeps the request key of the reply, which some services want with the next request. */
  keepRequestKey?: boolean;
  /** The customer goes on in the meantime: no busy indicator, and failures stay silent. */
  background?: boolean;
  /** The answer counts wherever the customer is by then, because it is kept for all screens. An order's always does. */
  anywhere?: boolean;
  /** The customer waits, but a failure is not worth a message. */
  silent?: boolean;
  /** The busy indicator stays after a good reply, because the next call follows at once. */
  more?: boolean;
  /** Runs instead of a message when the bank has no records. */
  noRecords?: () => void;
  /**
   * For an order. Runs instead of a message when no answer has come: nobody knows whether the bank has done it. `reason`
   * is what the service itself says about that.
   */
  lost?: (reason?: string) => void;
  /** Runs after the customer has read why there is no good reply. */
  afterFailure?: (cause: Cause) => void;
  /** The row of a service says what it answers and how it fails. Here, nothing would read that. */
  reply?: never;
  says?: never;
  failure?: never;
}

const network: Notice = ['PLQ-NETWORKERROR'];
const knownCodes: Record<string, Notice> = {
  REX_0: ['QZR-REX-0'],
  'VYL-FM-EX-017': ['VYL-FM-EX-017'],
};

/**
 * Asks the bank as a row of its table says, and returns the body of a good reply. If there is none, it returns
 * undefined after telling the customer why. The busy state has ended either way, unless `more` calls follow. If the
 * customer has left the screen, or the session has ended, it never returns: callers needn't check whether the
 * customer is still there.
 */
export const callBank: <Request extends object, Reply>(
  service: Service<Request, Reply> & { changes?: undefined },
  body: NoInfer<Request>,
  options?: CallOptions,
) => Promise<Reply | undefined> = askBank;

/**
 * Like `callBank`, for every row. A request that changes something at the bank is an order: `sendOrder` also tells
 * its outcome.
 */
export function askBank<Request extends object, Reply>(
  service: Service<Request, Reply>,
  body: NoInfer<Request>,
  options: CallOptions = {},
): Promise<Reply | undefined> {
  const { name, reply } = service;
  const { keepRequestKey, callId = service.callId } = options;
  return new Promise((resolve) => {
    const outcomes = expectAnswer(service, options, resolve);
    sendRequest({ name, reply, callId, body, keepRequestKey, ...outcomes });
  });
}

/** Doesn't see the request: whatever waits here would keep a PIN in it until the customer has read the answer. */
function expectAnswer<Reply>(
  service: Pick<Service<object, Reply>, 'says' | 'failure'>,
  options: CallOptions,
  resolve: (reply?: Reply) => void,
): Pick<BankRequest, 'answered' | 'unsent' | 'ended'> {
  const hasLeft = watchScreen();
  // Only an order needs to say what happens if its answer is lost.
  const isOrder = options.lost !== undefined;
  const isOver = () => !options.anywhere && !isOrder && hasLeft();
  if (!options.background) startBusy();
  const freePage = options.background ? undefined : holdPage();
  const freeEvents = isOrder ? announceOrder() : undefined;
  const noteAnswer = isOrder ? noteSending() : undefined;
  return {
    answered(answer) {
      if (isOver()) return;
      const outcome = readReply(service, answer, options);
      noteAnswer?.(!('notice' in outcome));
      // If another page has opened, it has freed the customer, and may be busy itself.
      if (!options.background && !hasLeft() && !('good' in outcome && options.more)) endBusy();
      if ('good' in outcome) resolve((outcome.good ?? {}) as Reply);
      else {
        void report(outcome, options).then(() => {
          if (!hasLeft() && 'notice' in outcome) options.afterFailure?.(outcome.cause);
          // That may have led the customer elsewhere.
          if (!isOver()) resolve();
        });
      }
    },
    // The caller can then let the customer try again.
    unsent(isExpired) {
      if (isOver()) return;
      noteAnswer?.(false);
      if (!hasLeft() && !isExpired) options.afterFailure?.('unsent');
      resolve();
    },
    ended() {
      freePage?.();
      freeEvents?.();
    },
  };
}

interface Failure {
  cause: Cause;
  /** What the customer reads. */
  notice: Notice;
}

/** A good reply, what the customer reads instead, or the option that runs instead of a message. */
type Outcome = { good: Body } | Failure | { runs: 'noRecords' | 'lost'; reason?: string };

async function report(outcome: Exclude<Outcome, { good: Body }>, options: CallOptions): Promise<void> {
  if ('runs' in outcome) options[outcome.runs]?.(outcome.reason);
  else if (!options.background && !options.silent) await tell(...outcome.notice);
}

/** What a reply means. Only the first error of a failure counts. */
function readReply(
  service: Pick<Service<object, Body>, 'says' | 'failure'>,
  { status, errors, body }: Answer,
  { noRecords, lost }: CallOptions,
): Outcome {
  const { failure = {} } = service;
  if (status === 'success') return readGood(service, body, !!noRecords);
  // A failure that doesn't say what has failed is no answer either.
  if (lost && (status !== 'failure' || errors.length === 0)) return { runs: 'lost' };
  if (status === 'servererror') return { cause: 'unreachable', notice: failure.network ?? network };
  if (status !== 'failure') return { cause: 'unreachable', notice: failure.otherStatus ?? network };
  const [first] = errors;
  const isEmpty = first?.errorCode === 'VYL-FM-EX-038' || failure.noRecords?.(first?.errorMessage ?? '');
  if (noRecords && isEmpty) return { runs: 'noRecords' };
  // Without an error code, the bank's reason only counts if the service has a text for every failure.
  const reason = body && (first || failure.any) && readReason(body, failure);
  const failed: Failure = reason ? { cause: 'stopped', notice: reason } : readFailure(errors, failure);
  return lost && failure.leavesDoubt ? { runs: 'lost', reason: failed.notice[1] } : failed;
}

function readReason(body: Body, { reason = '' }: FailureRules): Notice | undefined {
  if (typeof reason === 'function') return reason(body);
  return body[reason] ? ['PLQ-ERROR', body[reason]] : undefined;
}

function readFailure(errors: ServerError[], rules: FailureRules): Failure {
  const [first] = errors;
  const rule = first
    ? ((errors.length === 1 ? rules.single : undefined) ??
      rules.codes?.[first.errorCode] ??
      rules.texts?.[first.errorMessage ?? ''] ??
      rules.any)
    : (rules.any ?? rules.network ?? network);
  const known = first && knownCodes[first.errorCode];
  if (known && !rule) return { cause: 'unavailable', notice: known };
  const said = rule ?? rules.otherCode ?? technical;
  if (said === 'own text' && first?.errorMessage) {
    return { cause: 'stopped', notice: ['PLQ-ERROR', first.errorMessage] };
  }
  const notice = said === 'own text' ? (rules.withoutText ?? technical) : said;
  return { cause: first ? 'technical' : 'unreachable', notice };
}

function readGood(service: Pick<Service<object, Body>, 'says'>, body: Body, mayBeEmpty: boolean): Outcome {
  const { verdict, reason, errorCode, notice } = readAnswer(service, body ?? {});
  if (verdict === 'success' || verdict === 'pending') return { good: body };
  if (verdict === 'empty' && mayBeEmpty) return { runs: 'noRecords' };
  const said = notice ?? (reason ? inOwnWords(errorCode, reason) : undefined);
  const cause = said ? 'refused' : 'technical';
  return { cause: verdict === 'empty' ? 'empty' : cause, notice: said ?? technical };
}

import { inOwnWords, readAnswer } from '../bank/answers.ts';
import type { FailureRules, Notice, Service, Shown } from '../bank/service.ts';
import { watchScreen } from '../runtime/loader/watch.ts';
import type { MessageCode } from '../runtime/messages.ts';
import { fernlight, loader } from '../runtime/namespace.ts';
import type { ServerCallback } from '../runtime/server/request.ts';
import { endBusy, startBusy } from './busy.ts';
import { tell } from './question.ts';

// biome-ignore lint/suspicious/noExplicitAny: every service has a reply of its own shape.
type Body = any;

export interface ReplyError {
  errorCode: string;
  errorMessage?: string;
}

export type { FailureRules, Notice };

/** How a service tells inside a successful reply whether it did what was asked. */
export interface ResultRules {
  /** The service's answer in the body, or the path to it, such as "DCMResponse.Response"; the body when left out. */
  node?: string;
  /** Member of the answer that holds the status. */
  status?: string;
  /** Statuses that mean success, where they are not "0", "00" or "success". */
  done?: string[];
  /** What an error code other than the two business codes shows. The service's own text, or this. */
  otherCode?: 'information' | 'error' | Notice;
  /** What an unknown status, or no answer at all, shows. Some services refuse with many, and say why. */
  otherStatus?: Shown;
}

export interface CallOptions {
  /** Reply interface, where it isn't the request's own name or its "_Res". */
  reply?: string;
  /** Comes back with the reply; the service's name when left out. */
  callId?: string;
  /** Paints the reply into the screen's lists and forms. */
  paint?: boolean;
  /** Keeps the request key of the reply, which some services want with the next request. */
  keepRequestKey?: boolean;
  /** The customer goes on meanwhile: no busy indicator, and failures stay silent. */
  background?: boolean;
  /** The answer counts wherever the customer is by then, because it is kept for all screens. An order's always does. */
  anywhere?: boolean;
  /** Failures that the customer hears of even in the background, while he is on the screen that has asked. */
  tells?: 'network' | 'all';
  /** The customer waits, but a failure is not worth a message. */
  silent?: boolean;
  /** The busy indicator stays after a good reply, because the next call follows at once. */
  more?: boolean;
  /** The service's own answer is read and checked; without rules any successful reply is good. */
  result?: ResultRules;
  /** Runs instead of a message when the bank has no records. */
  noRecords?: () => void;
  /** For an order. Runs instead of a message when no answer has come: nobody knows whether the bank has done it. */
  lost?: () => void;
  /** Replaces messages of the usual ladder. */
  failure?: FailureRules;
  /** Runs after the customer has read why there is no good reply. Gets the message that he has read. */
  afterFailure?: (code: MessageCode) => void;
}

const network: Notice = ['PLQ-NETWORKERROR'];
const technical: Notice = ['QZR-LOGIN-TECH'];
const noRecordCodes = ['VYL_FM_EX_038', 'VYL-FM-EX-038'];
const businessCodes: Record<string, 'information' | 'error'> = {
  'VYL-ACTIONS-INFO': 'information',
  'VYL-FORM15GH-ACTIONS-INFO': 'information',
  'VYL-DEMAT-ACTIONS-INFO': 'information',
  'VYL-ACTIONS-ERR': 'error',
  'VYL-DEMAT-ACTIONS-ERR': 'error',
};
const knownCodes: Record<string, Notice> = {
  REX_0: ['QZR-REX-0'],
  'VYL-FM-EX-017': ['VYL-FM-EX-017'],
};

/**
 * Sends a request and answers the body of a good reply, or the node that `result` names. When there is
 * none, the customer has been told why and the answer is undefined. The busy state has ended either way,
 * unless `more` calls follow. A screen that has been left, like a session that has ended, waits for ever: whoever asked
 * needn't look whether the customer is still there.
 */
export function callBank<Request extends object, Reply>(
  service: Service<Request, Reply>,
  body: Request,
  options?: CallOptions,
): Promise<Reply | undefined>;
export function callBank<Reply = Body>(
  service: string,
  body: object,
  options?: CallOptions,
): Promise<Reply | undefined>;
export function callBank<Reply = Body>(
  asked: string | Service<object, Reply>,
  body: object,
  given: CallOptions = {},
): Promise<Reply | undefined> {
  const row = typeof asked === 'string' ? { name: asked } : asked;
  const service = row.name;
  const options = { ...row, ...given };
  const reply = options.reply ?? service.replace(/_Req$/, '_Res');
  const hasLeft = watchScreen();
  const isOver = () => !options.anywhere && !options.lost && hasLeft();
  if (!options.background) startBusy();
  return new Promise((resolve) => {
    const answered: ServerCallback = (_callId, _interfaceId, status, errors, answer) => {
      if (isOver()) return;
      const outcome = readReply(status, errors, answer, options, row);
      // Another page has freed the customer when it opened, and may be busy with something of its own.
      if (!options.background && !hasLeft() && !('good' in outcome && options.more)) endBusy();
      if ('good' in outcome) resolve((outcome.good ?? {}) as Reply);
      else {
        void report(outcome, options, hasLeft()).then(() => {
          if (!hasLeft() && 'notice' in outcome) options.afterFailure?.(outcome.notice[0]);
          resolve(undefined);
        });
      }
    };
    // Whoever waits for the answer can then let the customer try again.
    answered.unsent = () => {
      if (isOver()) return;
      if (!hasLeft()) options.afterFailure?.('VYL-CNT-230');
      resolve(undefined);
    };
    fernlight.server.callServer(
      service,
      reply,
      'N',
      JSON.stringify(body),
      options.paint ? 'Y' : 'N',
      options.callId ?? service,
      !options.keepRequestKey,
      answered,
    );
    // Every request shows the busy indicator. Whoever goes on meanwhile must not be stopped by it.
    if (options.background) loader.stopLoader();
  });
}

type Outcome = { good: Body } | { notice: Notice } | { noRecords: true } | { isLost: true };

async function report(
  outcome: Exclude<Outcome, { good: Body }>,
  options: CallOptions,
  hasLeft: boolean,
): Promise<void> {
  if ('noRecords' in outcome) {
    options.noRecords?.();
    return;
  }
  if ('isLost' in outcome) {
    options.lost?.();
    return;
  }
  const { background, tells, silent } = options;
  const isTold = tells === 'all' || (tells === 'network' && outcome.notice === network);
  if (background ? isTold && !hasLeft : !silent) await tell(...outcome.notice);
}

/** What a reply means. Only the first error of a failure counts. */
function readReply(
  status: string,
  errors: ReplyError[],
  body: Body,
  { result, noRecords, lost, failure = {} }: CallOptions,
  row: Service<object, Body>,
): Outcome {
  if (status === 'success') return result ? readResult(body, result) : readGood(row, body, !!noRecords);
  // A failure that doesn't say what has failed is no answer either.
  if (lost && (status !== 'failure' || errors.length === 0)) return { isLost: true };
  if (status === 'servererror') return { notice: failure.network ?? network };
  if (status !== 'failure') return { notice: failure.otherStatus ?? network };
  const [first] = errors;
  const isEmpty =
    noRecordCodes.includes(first?.errorCode) || failure.noRecords?.includes(first?.errorMessage ?? '');
  if (noRecords && isEmpty) return { noRecords: true };
  // A text for every failure stands in for the bank's reason, also where that comes without a code.
  const mayGiveReason = body && (first || failure.any);
  return { notice: (mayGiveReason && readReason(body, failure)) || readFailure(errors, failure) };
}

function readReason(body: Body, { reason = '' }: FailureRules): Notice | undefined {
  if (typeof reason === 'function') return reason(body);
  return body[reason] ? ['PLQ-ERROR', body[reason]] : undefined;
}

function readFailure(errors: ReplyError[], rules: FailureRules): Notice {
  const [first] = errors;
  const said = first
    ? ((errors.length === 1 ? rules.single : undefined) ??
      rules.codes?.[first.errorCode] ??
      rules.texts?.[first.errorMessage ?? ''] ??
      rules.any ??
      knownCodes[first.errorCode] ??
      rules.otherCode ??
      technical)
    : (rules.any ?? rules.network ?? network);
  if (said !== 'own text') return said;
  return first?.errorMessage ? ['PLQ-ERROR', first.errorMessage] : (rules.withoutText ?? technical);
}

function readGood(row: Service<object, Body>, body: Body, mayBeEmpty: boolean): Outcome {
  const { look, reason, errorCode, notice } = readAnswer(row, body ?? {});
  if (look === 'success' || look === 'pending') return { good: body };
  if (look === 'empty' && mayBeEmpty) return { noRecords: true };
  return { notice: notice ?? (reason ? inOwnWords(errorCode, reason) : technical) };
}

function readResult(body: Body, rules: ResultRules): Outcome {
  const answer = rules.node ? rules.node.split('.').reduce((part, name) => part?.[name], body) : body;
  // Of several records the first one tells.
  const [first] = asList<Body>(answer);
  const status = String(first?.[rules.status ?? 'statusCode'] ?? '');
  // A service that others run in steps may fail before the one that answers has had its turn.
  const reason = body?.errormessage || body?.ErrorMessage;
  if (!status && body?.status === 'failure' && reason) return { notice: ['PLQ-ERROR', reason] };
  const isOneOf = (statuses: string[]) => statuses.some((one) => one.toLowerCase() === status.toLowerCase());
  if (isOneOf(rules.done ?? ['0', '00', 'success'])) {
    // The call may have gone well, and the service behind it still refuse.
    const isRefused = /[^0]/.test(first.response?.ErrorCode ?? '');
    return isRefused ? { notice: readRefusal(first.response, rules.otherCode ?? 'error') } : { good: answer };
  }
  const { otherStatus = technical } = rules;
  if (otherStatus !== 'own text' && !isOneOf(['1', '01', 'failure'])) return { notice: otherStatus };
  return { notice: readRefusal(first ?? {}, rules.otherCode) };
}

function readRefusal(answer: Body, otherCode: ResultRules['otherCode']): Notice {
  // What these say is written for customers. Other texts may be anything, unless their code vouches for them.
  const plain = answer.ErrorResponse?.message || answer.desc;
  const text = answer.errorMessage || answer.ErrorMessage || plain;
  const code = answer.errorCode || answer.ErrorCode;
  const said = businessCodes[code] ?? otherCode ?? (text === plain ? 'error' : undefined);
  if (typeof said === 'object') return said;
  if (!said || !text) return technical;
  return [said === 'information' ? 'PLQ-INFORMATION' : 'PLQ-ERROR', text];
}

export { inOwnWords };

/** One record arrives without its list. */
export function asList<Item>(records: Item | Item[] | '' | null | undefined): Item[] {
  if (!records) return [];
  return Array.isArray(records) ? records : [records];
}

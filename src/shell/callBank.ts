import type { MessageCode } from '../runtime/messages';
import { fernlight } from '../runtime/namespace';
import { endBusy, startBusy } from './busy';
import { tell } from './question';

export interface ReplyError {
  errorCode: string;
  errorMessage?: string;
}

/** A message of the catalogue, with the text that fills it when it has one. */
export type Notice = [code: MessageCode, text?: string];

/** How a service tells inside a successful reply whether it did what was asked. */
export interface ResultRules {
  /** Member of the body that holds the service's answer; the body itself when left out. */
  node?: string;
  /** Member of the answer that holds the status. */
  status?: string;
  /** Statuses that mean success. */
  done?: string[];
  /** What an error code other than the two business codes shows. The service's own text, or this. */
  otherCode?: 'information' | 'error' | Notice;
  /** What an unknown status, or no answer at all, shows. */
  otherStatus?: Notice;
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
  /** The busy indicator stays after a good reply, because the next call follows at once. */
  more?: boolean;
  /** The service's own answer is read and checked; without rules any successful reply is good. */
  result?: ResultRules;
  /** Runs instead of a message when the bank has no records. */
  noRecords?: () => void;
  /** Replaces messages of the usual ladder. */
  failure?: FailureRules;
  /** Runs after the customer has read why there is no good reply. */
  afterFailure?: () => void;
}

export interface FailureRules {
  /** Shown for every failure but a missing network, whatever its code. */
  any?: Notice;
  /** Shown for codes that the ladder doesn't know; "first" shows the bank's own text. */
  otherCode?: Notice | 'first';
  /** Shown when a reply has a status of its own. */
  otherStatus?: Notice;
  /** Shown when the bank gave no answer, or a failure without a code. */
  network?: Notice;
}

const network: Notice = ['PLQ-NETWORKERROR'];
const technical: Notice = ['QZR-LOGIN-TECH'];
const noRecordCodes = ['VYL_FM_EX_038', 'VYL-FM-EX-038'];

// biome-ignore lint/suspicious/noExplicitAny: every service has a reply of its own shape.
type Body = any;

/**
 * Sends a request and answers the body of a good reply, or the node that `result` names. When there is
 * none, the customer has been told why and the answer is undefined. The busy state has ended either way,
 * unless `more` calls follow.
 */
export function callBank<Reply = Body>(
  service: string,
  body: object,
  options: CallOptions = {},
): Promise<Reply | undefined> {
  const reply = options.reply ?? service.replace(/_Req$/, '_Res');
  if (!options.background) startBusy();
  return new Promise((resolve) => {
    fernlight.server.callServer(
      service,
      reply,
      'N',
      JSON.stringify(body),
      options.paint ? 'Y' : 'N',
      options.callId ?? service,
      !options.keepRequestKey,
      (_callId, _interfaceId, status, errors, answer) => {
        const outcome = readReply(status, errors, answer, options);
        if (!options.background && !('good' in outcome && options.more)) endBusy();
        if ('good' in outcome) resolve(outcome.good as Reply);
        else report(outcome, options).then(() => resolve(undefined));
      },
    );
  });
}

type Outcome = { good: Body } | { notice: Notice } | { noRecords: true };

async function report(outcome: Exclude<Outcome, { good: Body }>, options: CallOptions): Promise<void> {
  if ('noRecords' in outcome) {
    options.noRecords?.();
    return;
  }
  if (options.background) return;
  await tell(...outcome.notice);
  options.afterFailure?.();
}

/** What a reply means. Only the first error of a failure counts. */
export function readReply(
  status: string,
  errors: ReplyError[],
  body: Body,
  { result, noRecords, failure = {} }: CallOptions = {},
): Outcome {
  if (status === 'success') return result ? readResult(body, result) : { good: body };
  if (status !== 'failure' && status !== 'servererror') return { notice: failure.otherStatus ?? network };
  const [first] = errors;
  if (!first) return { notice: failure.network ?? network };
  if (noRecords && noRecordCodes.includes(first.errorCode)) return { noRecords: true };
  if (failure.any) return { notice: failure.any };
  if (first.errorCode === 'REX_0') return { notice: ['QZR-REX-0'] };
  if (first.errorCode === 'VYL-FM-EX-017') return { notice: ['VYL-FM-EX-017'] };
  if (failure.otherCode === 'first') {
    return { notice: first.errorMessage ? ['PLQ-ERROR', first.errorMessage] : technical };
  }
  return { notice: failure.otherCode ?? technical };
}

function readResult(body: Body, rules: ResultRules): Outcome {
  const answer = rules.node ? body?.[rules.node] : body;
  const status = String(answer?.[rules.status ?? 'statusCode'] ?? '');
  if ((rules.done ?? ['0']).includes(status)) return { good: answer };
  if (status !== '1') return { notice: rules.otherStatus ?? technical };

  const { errorCode, errorMessage } = answer;
  if (errorCode === 'VYL-ACTIONS-INFO') return { notice: ['PLQ-INFORMATION', errorMessage] };
  if (errorCode === 'VYL-ACTIONS-ERR') return { notice: ['PLQ-ERROR', errorMessage] };
  if (errorMessage && rules.otherCode === 'information') return { notice: ['PLQ-INFORMATION', errorMessage] };
  if (errorMessage && rules.otherCode === 'error') return { notice: ['PLQ-ERROR', errorMessage] };
  return { notice: Array.isArray(rules.otherCode) ? rules.otherCode : technical };
}

/** One record arrives without its list. */
export function asList<Item>(records: Item | Item[] | '' | null | undefined): Item[] {
  if (!records) return [];
  return Array.isArray(records) ? records : [records];
}

import { type SeenIn, showPlace, tellOutcome } from '../../../kit/authorise/unseen.ts';
import { whileHere } from '../../../runtime/loader/watch.ts';
import {
  asList,
  type CallOptions,
  callBank,
  type FailureRules,
  type Notice,
} from '../../../shell/callBank.ts';
import { tell } from '../../../shell/question.ts';

/** What a service of the bank's UPI server answers. */
export interface UpiAnswer {
  /** "0" done, "1" refused, "3" not decided yet. */
  ResponseCode: string;
  ResponseMessage?: string;
  /** The service's own answer, such as a list. */
  // biome-ignore lint/suspicious/noExplicitAny: every service has one of its own shape.
  Response?: any;
  // biome-ignore lint/suspicious/noExplicitAny: some have further members.
  [member: string]: any;
}

export interface Reply {
  out_msg?: {
    Response?: UpiAnswer;
    exception?: { ErrorMessage?: unknown };
    ResponseMessage?: unknown;
  };
  [member: string]: unknown;
}

const unavailable: Notice = ['PLQ-ERROR-001', 'Service not available.'];
/** The network's word, and the app's, for an order of which nobody knows what came. */
export const timedOut = 'Transaction Timed out. Please retry after verifying status of the transaction.';
const always = (notice: Notice): FailureRules => ({
  codes: { 'VYL-UPI-ERR': 'own text' },
  any: notice,
  network: notice,
  otherStatus: notice,
});

/** What the customer reads when a request fails: by default that the service isn't available. */
const ladders = {
  service: { failure: always(unavailable), noRecords: () => {} },
  /** Money may have moved: the customer hears of it wherever he is by then. */
  order: { failure: always(['PLQ-ERROR-001', timedOut]), anywhere: true },
  /** As everywhere in the app. */
  system: { failure: { codes: { 'VYL-UPI-ERR': 'own text' } } },
} satisfies Record<string, CallOptions>;

export interface UpiCall {
  /** The interface. */
  service: string;
  callId?: string;
  ladder?: keyof typeof ladders;
  /** Said when the bank refuses without a text; an empty one stands for the app's usual words. */
  refused?: string;
  /** Runs in place of a message when the bank refuses. */
  rejected?: (reason: string) => void;
  /** For what changes something: where the customer sees whether it was done when the bank's answer is lost. */
  seenIn?: SeenIn;
  /** Runs instead where he can see it nowhere. */
  lost?: () => void;
  /** A member beside the envelope that holds the whole answer when it is there. */
  beside?: string;
  /** Runs in place of a message when the bank has no records. */
  noRecords?: () => void;
  /** Runs when the customer has read why nothing came of it, unless he has gone to another screen. */
  afterFailure?: () => void;
  /** The next request follows at once. */
  more?: boolean;
  /** The customer goes on meanwhile, and a request that fails stays unsaid. */
  background?: boolean;
}

export const noReason = 'Please check the service.';

/** Asks the UPI server and answers what it says, be it good or bad. Nothing when the customer knows why. */
export async function askUpi(
  node: string,
  fields: object,
  { service, callId, ladder = 'service', beside = '', noRecords, seenIn, lost, ...options }: UpiCall,
): Promise<UpiAnswer | undefined> {
  const { CryptoInfo } = Qzr.UPIDetails;
  // Some services want it in a place of its own.
  const request = 'CryptoInfo' in fields ? fields : { ...fields, CryptoInfo };
  const body = { inputVariables: { in_msg: { [node]: request } } };
  const rules: CallOptions = { ...ladders[ladder], ...(noRecords && { noRecords }) };
  rules.lost = seenIn ? leadTo(seenIn) : lost;
  const { more, background } = options;
  const afterFailure = whileHere(options.afterFailure);
  const reply = await callBank<Reply>(service, body, { callId, afterFailure, more, background, ...rules });
  if (!reply) return undefined;
  if (reply[beside]) return { ResponseCode: '0', [beside]: reply[beside] };
  const answer = background
    ? answerIn(reply)
    : await openReply(reply, ladder === 'order' ? timedOut : noReason);
  if (!answer) afterFailure();
  return answer;
}

/** Tells that nobody knows whether it was done, and leads to where that can be seen. */
export function leadTo(place: SeenIn): () => Promise<void> {
  const show = whileHere(() => showPlace(place));
  return () => tellOutcome(undefined, { kind: 'change', seenIn: place }).then(show);
}

function answerIn({ out_msg }: Reply): UpiAnswer | undefined {
  const answer = out_msg?.Response;
  if (typeof answer?.ResponseCode !== 'string' || !answer.ResponseCode) return undefined;
  return { ...answer, ResponseMessage: textIn(answer.ResponseMessage) };
}

/** The server sends an empty record where it has no text. */
const textIn = (said: unknown): string | undefined => (typeof said === 'string' ? said : undefined);

/** Takes the answer out of a reply. Nothing when the customer has been told that there is none. */
export async function openReply(reply: Reply, otherwise = noReason): Promise<UpiAnswer | undefined> {
  const answer = answerIn(reply);
  if (answer) return answer;
  const { out_msg } = reply;
  const reason = textIn(out_msg?.exception?.ErrorMessage) || textIn(out_msg?.ResponseMessage);
  await tell('PLQ-ERROR-001', reason || otherwise);
  return undefined;
}

/** Asks the UPI server for something that it has done or not. Answers a good answer alone. */
export async function upiCall(
  node: string,
  fields: object,
  options: UpiCall,
): Promise<UpiAnswer | undefined> {
  const giveUp = whileHere(options.afterFailure);
  const answer = await askUpi(node, fields, options);
  if (!answer || answer.ResponseCode === '0') return answer;
  const reason = answer.ResponseMessage || (options.refused ?? noReason);
  if (options.rejected) options.rejected(reason);
  else await tell('PLQ-ERROR-001', reason);
  giveUp();
  return undefined;
}

/** How the server says that there is nothing. */
const emptyWords = ['No Records Found', 'No Beneficiary A/c'];

/** Asks the UPI server for a list. Nothing when the customer has read why it didn't come. */
export async function upiList<Item>(
  node: string,
  fields: object,
  options: UpiCall,
): Promise<Item[] | undefined> {
  let hasNone = false;
  const noRecords = () => {
    hasNone = true;
  };
  const answer = await askUpi(node, fields, { ...options, noRecords });
  if (hasNone || emptyWords.includes(answer?.ResponseMessage ?? '')) return [];
  if (answer?.ResponseCode === '0') return asList<Item>(answer.Response);
  if (answer) await tell('PLQ-ERROR-001', answer.ResponseMessage || noReason);
  return undefined;
}

import { asText } from '../runtime/values.ts';
import type { Enveloped } from './envelope.ts';
import type { Notice, Said, Service } from './service.ts';

/*
 * What the answers of many services have in common. A row combines these readers. Words that only one service uses are
 * in its own row.
 */

/** What customers read if nobody says why something has failed. */
export const technical: Notice = ['QZR-LOGIN-TECH'];

/** What they read if the bank doesn't say whether it has accepted a proof, a balance or a recharge. */
export const unclear: Notice = ['PLQ-ERROR', 'Unable to process your request. Kindly try again later.'];

/** What most services call success and refusal. */
export const statuses = { success: 'success', pending: 'pending', failure: 'failure' } as const;
export const codes = { '0': 'success', '00': 'success', '1': 'failure', '01': 'failure' } as const;

/**
 * What a service means by a word, in upper or lower case. Returns undefined for a word that it isn't known to use.
 * `others` is the verdict for all other words, if a service has too many to list, such as a code for each refusal.
 */
export function meant(
  word: unknown,
  words: Record<string, Said['verdict']>,
  others?: Said['verdict'],
): Said['verdict'] {
  const said = asText(word).toLowerCase();
  if (!said) return undefined;
  return Object.hasOwn(words, said) ? words[said] : others;
}

/**
 * Combines several verdicts. A refusal counts first, then what is pending or unknown: a service may run well and still
 * say no.
 */
export function allOf(...verdicts: Said['verdict'][]): Said['verdict'] {
  const weight: (Said['verdict'] | undefined)[] = ['failure', 'pending', undefined, 'empty', 'success'];
  // The part that a success must contain may be an empty text.
  return weight.find((verdict) => verdicts.some((one) => (one || undefined) === verdict));
}

/**
 * Confirms a verdict only if the answer contains the part that it is about. That part may be empty: the bank may have
 * nothing for this customer.
 */
export const given = (part: unknown, verdict: Said['verdict']): Said['verdict'] =>
  part === undefined ? undefined : verdict;

/**
 * For a service that answers with a list, or with nothing if it has none. Any other answer is no list: a customer who
 * checks whether they have paid must not take a failure with an empty list for a no.
 */
export function listed(answer: object | string | undefined, list: unknown): Said['verdict'] {
  const { status } = Object(answer) as { status?: string };
  const isList = status === 'failure' ? Object.keys(list ?? {}).length > 0 : list;
  return isList || Object.keys(answer ?? {}).length === 0 ? 'success' : undefined;
}

/** Why a service refuses. Each has its own member for it. */
export interface Reason {
  errorCode?: string;
  errorMessage?: string;
  ErrorCode?: string;
  ErrorMessage?: string;
}

/** How most services begin their answer. */
export interface Answer extends Reason {
  statusCode: string;
}

/** An answer that says first whether the service ran, then what came of it. */
export interface ServiceResult extends Answer {
  status: string;
}

export const verdictOf = ({ status, statusCode }: Partial<ServiceResult>): Said['verdict'] =>
  allOf(meant(status, statuses), meant(statusCode, codes, 'failure'));

export function reasonOf(answer: Reason | undefined): Pick<Said, 'reason' | 'errorCode'> {
  return {
    reason: answer?.errorMessage || answer?.ErrorMessage || '',
    errorCode: answer?.errorCode || answer?.ErrorCode || '',
  };
}

/** The bank writes these texts for customers. Others may be anything, unless the service is known for good ones. */
const forCustomers: Record<string, 'PLQ-INFORMATION' | 'PLQ-ERROR'> = {
  'VYL-ACTIONS-INFO': 'PLQ-INFORMATION',
  'VYL-FORM15GH-ACTIONS-INFO': 'PLQ-INFORMATION',
  'VYL-DEMAT-ACTIONS-INFO': 'PLQ-INFORMATION',
  'VYL-ACTIONS-ERR': 'PLQ-ERROR',
  'VYL-DEMAT-ACTIONS-ERR': 'PLQ-ERROR',
};

/** For a service whose other texts are written for its developers: the reason, only if its code vouches for it. */
export function vouchedReasonOf(answer: Reason | undefined): Pick<Said, 'reason' | 'errorCode'> {
  const said = reasonOf(answer);
  return said.errorCode && said.errorCode in forCustomers ? said : {};
}

/** For a service whose refusals are remarks rather than errors. */
export function remarkOf(answer: Reason | undefined): Pick<Said, 'reason' | 'notice'> {
  const { reason, errorCode = '' } = reasonOf(answer);
  return reason ? { reason, notice: [forCustomers[errorCode] ?? 'PLQ-INFORMATION', reason] } : {};
}

/** Shows a refusal in the bank's own words: as a remark or as an error, as its code says. */
export function inOwnWords(errorCode = '', reason?: string): Notice {
  return [forCustomers[errorCode] ?? 'PLQ-ERROR', reason];
}

/** "No Record Found", "No tickets raised": each system has its own words for having none. */
const saysNone = /^no [\w ]*(found|available|raised)\b/i;

const isNothing = (value: unknown): boolean =>
  !value || (typeof value === 'object' && Object.values(value).every(isNothing));

/**
 * For a service that looks something up. `records` finds what was asked for, unless that is the whole answer. If there
 * are none, the service says why instead.
 */
export function found<Found>(answer: Found | '' | undefined, records?: (found: Found) => unknown): Said {
  if (answer === undefined) return {};
  if (isNothing(answer)) return { verdict: 'empty' };
  // A text beside them, such as "Success", is no reason.
  if (records && !isNothing(records(answer as Found))) return { verdict: 'success' };
  const [first] = [answer].flat() as (Reason | string)[];
  const { reason } = typeof first === 'string' ? { reason: first } : reasonOf(first);
  if (saysNone.test(reason ?? '')) return { verdict: 'empty', reason };
  // "Success" without records is no reason either.
  if (reason && !/^success/i.test(reason)) return { verdict: 'failure', reason };
  return { verdict: records || typeof first === 'string' ? 'empty' : 'success' };
}

/** The same for an older service, which answers in an envelope. */
export const lookedUp = <Found>(
  { OMBRINMOBRES: { Response } }: Enveloped<Found>,
  records?: (found: Found) => unknown,
): Said => found(Response ?? '', records);

/**
 * For an older service that does something, and confirms it in one word. Any other text is the reason why it hasn't.
 */
export function carriedOut({ OMBRINMOBRES: { Response } }: Enveloped<string>): Said {
  const reason = asText(Response);
  return { verdict: meant(reason, { success: 'success', inserted: 'success' }) ?? 'failure', reason };
}

/** Reads an answer by its service's row. An answer of another shape says nothing that the row knows. */
export function readAnswer<Reply>({ says }: Pick<Service<object, Reply>, 'says'>, reply: Reply): Said {
  let said: Said = {};
  try {
    said = says ? says(reply) : { verdict: 'success' };
    if (said.reason) said.reason = asText(said.reason);
    if (said.reference) said.reference = asText(said.reference);
  } catch {}
  if (said.verdict && said.verdict !== 'failure') return said;
  // In a service of several steps, one may fail before the step that answers has run.
  const { status, errormessage, ...rest } = reply as Reason & { status?: string; errormessage?: string };
  if (said.verdict) return { ...said, reason: said.reason || errormessage };
  if (said.reason) return status === 'failure' ? { ...said, verdict: 'failure' } : said;
  const reason = errormessage || reasonOf(rest).reason;
  return status === 'failure' && reason ? { verdict: 'failure', reason } : said;
}

/** A file as the bank sends it: its name without extension, its content as Base64 text. */
export interface BankFile {
  filename?: string;
  base64FileStr?: string;
}

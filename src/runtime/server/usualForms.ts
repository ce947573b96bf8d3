import { lists, telling } from '../../appconfig/lists.ts';
import { withoutGroups } from '../formats/digits.ts';

/**
 * Whether the bank means a list. `path` starts at the service: "UPIGetTicket.out_msg.Response". The entries of a list
 * have no name.
 */
export const isList = (name: string, path: string): boolean => name !== '' && isAmong(lists, name, path);

const isAmong = (names: Set<string>, name: string, path: string): boolean =>
  names.has(name) || names.has(path) || names.has(path.slice(path.indexOf('.') + 1));

const isNothing = (value: unknown): boolean =>
  value === '' || value === null || (typeof value === 'object' && Object.keys(value).length === 0);

/**
 * Whether a field is the outcome of a request. The bank writes it in capitals or small letters, and some systems have
 * values of their own for yes and no.
 */
const isVerdict = (name: string, value: unknown): boolean =>
  name === 'status' && /^\s*(success|failure|pending|true|false)\s*$/i.test(String(value));

/**
 * The bank's systems write one thing in several ways: a list of one record as that record, a list of none as an empty
 * text or record, a text or record that they don't have as an empty record, an amount with or without commas, whatever
 * has digits as text or number, a text with or without blanks around it, and what is missing as `null`. In the usual
 * forms a list is a list, an amount has no commas, digits are texts, a text has no blanks around it, a `status` like
 * "success" is in small letters, and a missing value is an empty text or left out.
 */
export function inUsualForms(value: unknown, name: string, above = ''): unknown {
  const path = above && name ? `${above}.${name}` : above || name;
  if (Array.isArray(value)) return value.map((entry) => inUsualForms(entry, '', path));
  if (isList(name, path)) {
    const record = inUsualForms(value, '', path);
    return isNothing(record) ? [] : [record];
  }
  if (isVerdict(name, value)) return String(value).trim().toLowerCase();
  if (typeof value === 'string') return withoutGroups(value.trim());
  if (typeof value === 'number') return String(value);
  if (typeof value !== 'object' || value === null) return value;
  const members = Object.entries(value)
    .map(([key, member]) => [key, inUsualForms(member, key, path)])
    .filter(([, member]) => member !== null);
  if (above && name && members.length === 0 && !isAmong(telling, name, path)) return '';
  const usual = Object.fromEntries(members);
  received.set(usual, value);
  return usual;
}

const received = new WeakMap<object, unknown>();

/** Brings a reply into the usual forms, and keeps what was received beside it. */
export function readBody(body: object, service: string): object {
  const usual = inUsualForms(body, service) as object;
  received.set(usual, body);
  return usual;
}

/** A reply, or a record in it, as the bank has written it, for services that want it back unchanged. */
export const asReceived = <Reply extends object>(reply: Reply): Reply =>
  (received.get(reply) as Reply | undefined) ?? reply;

/** Reads an answer that comes as a text inside its reply. */
export const readInnerAnswer = <Answer>(text: string): Answer =>
  inUsualForms(JSON.parse(text), 'answer') as Answer;

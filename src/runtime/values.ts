import { fernlight, publish } from './namespace.ts';

/** True for what counts as empty everywhere in the app: an absent value, null and the empty text. */
export function isNull(value: unknown): value is undefined | null | '' {
  return value === undefined || value === null || value === '';
}

/** A value as a text. Missing values, and records instead of texts, become an empty text. */
export const asText = (value: unknown): string =>
  isNull(value) || typeof value === 'object' ? '' : String(value);

/** The same for a record that has nothing but texts. */
export const textsOf = <Texts extends object>(record: Texts): Texts =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, asText(value)])) as Texts;

/** The phone and partners may send a single record without its list. The bank's replies always have one. */
export function asList<Item>(records: Item | Item[] | '' | null | undefined): Item[] {
  if (!records) return [];
  return Array.isArray(records) ? records : [records];
}

export function isObjectEmpty(record: object | null | undefined): boolean {
  return !record || Object.keys(record).length === 0;
}

/** The number that a text holds, or null when it holds none. */
export function getFloat(value: unknown): number | null {
  if (isNull(value)) return null;
  const number = Number(value);
  return Number.isFinite(number) ? number : null;
}

/** The whole number that a text or number holds, or null when it holds none. */
export function getInt(value: unknown): number | null {
  const number = getFloat(value);
  return number === null ? null : Math.trunc(number);
}

export function copyJSONObject<Value>(value: Value): Value {
  return value === undefined ? value : JSON.parse(JSON.stringify(value));
}

publish(fernlight.util, {
  isNull,
  containsKey: (record: object, key: string): boolean => Object.hasOwn(record, key),
  isObjectEmpty,
  getFloat,
  getInt,
  copyJSONObject,
  getNewObject: () => ({}),
  getNewArray: () => [],
});

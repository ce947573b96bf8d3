import { fernlight, publish } from './namespace.ts';
import { isNull } from './values.ts';

// biome-ignore lint/suspicious/noExplicitAny: the store takes values of every kind.
type Values = Map<string, any>;

// In memory on purpose: values come back as the same objects, functions included, and nothing that a
// screen puts here can outlive the run of the app.
const passing: Values = new Map();

/** What outlives a customer's session: facts, and keys that are handed from one session to the next on purpose. */
const lasting: Values = new Map(
  ['USERIDPN', 'MAVRO_REREGISTER_NOW', 'MAVRO_REREGISTER_USERID'].map((key) => [key, undefined]),
);

/** The phone's identity lasts, too: some containers store it themselves, and only at the start. */
const placeOf = (key: string): Values => (lasting.has(key) || key.startsWith('PLUGIN.') ? lasting : passing);

/** The keys of the store and the types of their values. Declare a key beside the code that owns it. */
export interface Stored {}

export function store<Key extends string>(
  key: Key,
  value: Key extends keyof Stored ? Stored[Key] | undefined : unknown,
): void {
  placeOf(key).set(key, value);
}

/** The stored value, or undefined. `fernlight.plugin.retrieve` returns an empty text then. */
export function retrieve<Key extends string>(
  key: Key,
  // biome-ignore lint/suspicious/noExplicitAny: the caller knows what it stored.
): Key extends keyof Stored ? Stored[Key] | undefined : any {
  return placeOf(key).get(key);
}

/** Stores a fact of the phone, the app or the bank, which is the same for every customer. */
export function storeForRun(key: string, value: unknown): void {
  lasting.set(key, value);
}

/** Leaves nothing of a session in the store. */
export function emptyStore(): void {
  passing.clear();
}

/** To a screen, an absent key and an empty value both read as the empty text. */
// biome-ignore lint/suspicious/noExplicitAny: the caller knows what it stored.
function retrieveText(key: string): any {
  const value = retrieve(key);
  return isNull(value) ? '' : value;
}

const util = { store, retrieve };
const plugin = { store, retrieve: retrieveText };
publish(fernlight.util, util);
publish(fernlight.plugin, plugin);
type PublishedUtil = typeof util;
type PublishedPlugin = typeof plugin;
declare module './namespace.ts' {
  interface Util extends PublishedUtil {}
  interface Plugin extends PublishedPlugin {}
}

import { fernlight, publish } from './namespace';
import { isNull } from './values';

// In memory on purpose: values come back as the same objects, functions included, and nothing that a
// screen puts here can outlive the run of the app.
// biome-ignore lint/suspicious/noExplicitAny: the store takes values of every kind.
const values = new Map<string, any>();

export function store(key: string, value: unknown): void {
  values.set(key, value);
}

/** The stored value, or undefined. Screens read through `fernlight.plugin.retrieve`. */
// biome-ignore lint/suspicious/noExplicitAny: the caller knows what it stored.
export function retrieve(key: string): any {
  return values.get(key);
}

/** Keys that outlive a customer's session: these are handed from one session to the next on purpose. */
const lasting = new Set(['USERIDPN', 'MAVRO_REREGISTER_NOW', 'MAVRO_REREGISTER_USERID']);

/** Stores a fact of the phone, the app or the bank, which is the same for every customer. */
export function storeForRun(key: string, value: unknown): void {
  lasting.add(key);
  store(key, value);
}

/** Leaves nothing of a session in the store. */
export function emptyStore(): void {
  for (const key of [...values.keys()]) {
    if (!lasting.has(key)) values.delete(key);
  }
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
declare module './namespace' {
  interface Util extends PublishedUtil {}
  interface Plugin extends PublishedPlugin {}
}

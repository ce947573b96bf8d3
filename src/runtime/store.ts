import { fernlight, publish } from './namespace.ts';
import { isNull } from './values.ts';

type Values = Map<string, unknown>;

// In memory on purpose: values come back as the same objects, functions included, and nothing that a
// screen puts here can outlive the run of the app.
const passing: Values = new Map();

/** Handed from one session to the next on purpose. */
const handedOn = ['USERIDPN', 'MAVRO_REREGISTER_NOW', 'MAVRO_REREGISTER_USERID'] as const;

/** What outlives a customer's session: these keys, and facts. */
const lasting: Values = new Map(handedOn.map((key) => [key, undefined]));

/** The phone's identity lasts, too: some containers store it themselves, and only at the start. */
const placeOf = (key: string): Values => (lasting.has(key) || key.startsWith('PLUGIN.') ? lasting : passing);

/** Texts that containers, the settings and stored states know by these names. */
export type OutsideText =
  | `PLUGIN.${'APPID' | 'DEVICEID' | 'DEVICETYPE' | 'HASHKEY1' | 'HASHKEY2' | 'LOGINTIMESTAMP' | 'OS'}`
  | `SERVER.${'ACTION' | 'CANPROCEED' | 'INTERFACEID' | 'ISOFFLINECALL' | 'REQUESTKEY' | 'SESSIONID' | 'VALIDATEDATA'}`
  | `SERVER.${'OFFLINEDATA' | 'OFFLINEREFNO' | 'OFFLINESCRNAME' | 'SUBREQREFNO'}`
  | `FERNLIGHT${'LOGGINGLEVEL' | 'OFFLINESUPPORT' | 'SENDLOG' | 'SERVERURL'}`
  | 'AUDITLOG'
  | 'AUDITLOGREQUIRED'
  | 'DATETIMEFORMAT'
  | 'DEBUGREQUIRED'
  | 'DEFAULTAUTHORIZATION'
  | 'ENCRYPTIONKEY'
  | 'LANGUAGE'
  | 'LOGIN'
  | 'MAINSCREEN'
  | 'NOOFLOGLINES'
  | 'OFFLINESCR'
  | 'ORIENTATION'
  | 'OTAREQUIRED'
  | 'OTPFLAG'
  | 'SCREEN'
  | 'SCREENPPI'
  | 'SCREENSIZE'
  | 'SERVER'
  | 'SSLPINNING'
  | 'THEME'
  | 'TRACKLOCATION'
  | 'UPDATEREQUEST'
  | 'USERID'
  | 'loginStatus';

/** The keys of the store and the types of their values. Declare a key beside the code that owns it. */
export interface Stored extends Record<OutsideText | (typeof handedOn)[number], string> {
  ENABLEANIMATIONS: boolean;
}

export function store<Key extends keyof Stored>(key: Key, value: Stored[Key] | undefined): void {
  placeOf(key).set(key, value);
}

/** The stored value, or undefined. `fernlight.plugin.retrieve` returns an empty text then. */
export const retrieve = <Key extends keyof Stored>(key: Key): Stored[Key] | undefined =>
  retrieveNamed(key) as Stored[Key];

/** Stores a fact of the phone, the app or the bank, which is the same for every customer. */
export const storeForRun: <Key extends keyof Stored>(key: Key, value: Stored[Key]) => void = storeNamed;

/** For names that the type check can't know, such as those of settings, layouts and other apps. */
export function storeNamed(name: string, value: unknown): void {
  lasting.set(name, value);
}

export const retrieveNamed = (name: string): unknown => placeOf(name).get(name);

/** Leaves nothing of a session in the store. */
export function emptyStore(): void {
  passing.clear();
}

/** To a screen, an absent key and an empty value both read as the empty text. */
function retrieveText<Key extends keyof Stored>(key: Key): Stored[Key] | '' {
  const value = retrieve(key);
  return isNull(value) ? '' : value;
}

const util = { store, retrieve };
const plugin = { store, retrieve: retrieveText };
publish(fernlight.util, util);
publish(fernlight.plugin, plugin);
declare module './namespace.ts' {
  interface Util extends Published<typeof util> {}
  interface Plugin extends Published<typeof plugin> {}
}

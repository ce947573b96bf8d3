/*
 * Collects the tables of all areas listed in `areas` into one table of messages and one of
 * captions. An area module takes part by exporting `messages`, `captions` or both. The types of
 * the names and the merged tables come from the same `areas` object, so they can't drift apart.
 * Merging runs once, while this module loads.
 */
import type { Literal, Message } from './catalogue.ts';
import * as accounts from './texts/accounts.ts';
import * as authorisation from './texts/authorisation.ts';
import * as billers from './texts/billers.ts';
import * as credentials from './texts/credentials.ts';
import * as documents from './texts/documents.ts';
import * as forms from './texts/forms.ts';
import * as kyc from './texts/kyc.ts';
import * as login from './texts/login.ts';
import * as onboarding from './texts/onboarding.ts';
import * as payees from './texts/payees.ts';
import * as personalDetails from './texts/personalDetails.ts';
import * as phone from './texts/phone.ts';
import * as runtime from './texts/runtime.ts';
import * as server from './texts/server.ts';
import * as services from './texts/services.ts';
import * as session from './texts/session.ts';
import * as shares from './texts/shares.ts';
import * as tollTags from './texts/tollTags.ts';
import * as trains from './texts/trains.ts';
import * as transfers from './texts/transfers.ts';
import * as upi from './texts/upi.ts';

/** An area with messages or captions of its own keeps them in a file of its own. */
const areas = {
  accounts,
  authorisation,
  billers,
  credentials,
  documents,
  forms,
  kyc,
  login,
  onboarding,
  payees,
  personalDetails,
  phone,
  runtime,
  server,
  services,
  session,
  shares,
  tollTags,
  trains,
  transfers,
  upi,
};

type Area = (typeof areas)[keyof typeof areas];
/**
 * Works on each area in turn. `kyc` exports only `captions`, so it gives `never` for "messages"
 * and drops out of the union.
 */
type Named<Kind extends string, From> = From extends Record<Kind, infer Table> ? keyof Table : never;

export type MessageCode = Named<'messages', Area>;
export type LiteralId = Named<'captions', Area>;

/** Every message of the app. */
export const messages = merge<MessageCode, Message>('messages');
/** Every caption that scripts read at run time. */
export const literals = merge<LiteralId, Literal>('captions');

function merge<Name extends string, Text>(kind: 'messages' | 'captions'): Record<Name, Text> {
  const all: Record<string, Text> = {};
  for (const [area, tables] of Object.entries<Partial<Record<typeof kind, object>>>(areas)) {
    // An area without a table of this kind counts as empty.
    for (const [name, text] of Object.entries(tables[kind] ?? {})) {
      // Stops the app at loading instead of letting one area's text replace another's. Messages
      // and captions are checked apart.
      if (name in all) throw new Error(`texts/${area}.ts: another area has a text for "${name}" already`);
      all[name] = text;
    }
  }
  return all;
}

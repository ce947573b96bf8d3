import type { Literal, Message } from './catalogue';
import * as accounts from './texts/accounts';
import * as authorisation from './texts/authorisation';
import * as billers from './texts/billers';
import * as credentials from './texts/credentials';
import * as documents from './texts/documents';
import * as forms from './texts/forms';
import * as kyc from './texts/kyc';
import * as login from './texts/login';
import * as onboarding from './texts/onboarding';
import * as payees from './texts/payees';
import * as personalDetails from './texts/personalDetails';
import * as phone from './texts/phone';
import * as runtime from './texts/runtime';
import * as server from './texts/server';
import * as services from './texts/services';
import * as session from './texts/session';
import * as shares from './texts/shares';
import * as tollTags from './texts/tollTags';
import * as trains from './texts/trains';
import * as transfers from './texts/transfers';
import * as upi from './texts/upi';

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
    for (const [name, text] of Object.entries(tables[kind] ?? {})) {
      if (name in all) throw new Error(`texts/${area}.ts: another area has a text for "${name}" already`);
      all[name] = text;
    }
  }
  return all;
}

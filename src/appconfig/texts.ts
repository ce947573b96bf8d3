import type { Literal, Message } from './catalogue';
import * as accounts from './texts/accounts';
import * as authorisation from './texts/authorisation';
import * as bharatQr from './texts/bharatQr';
import * as billers from './texts/billers';
import * as branches from './texts/branches';
import * as calculators from './texts/calculators';
import * as cards from './texts/cards';
import * as cheques from './texts/cheques';
import * as contacts from './texts/contacts';
import * as credentials from './texts/credentials';
import * as demat from './texts/demat';
import * as deposits from './texts/deposits';
import * as documents from './texts/documents';
import * as forms from './texts/forms';
import * as goldLoans from './texts/goldLoans';
import * as kyc from './texts/kyc';
import * as loans from './texts/loans';
import * as login from './texts/login';
import * as offers from './texts/offers';
import * as onboarding from './texts/onboarding';
import * as payees from './texts/payees';
import * as personalDetails from './texts/personalDetails';
import * as phone from './texts/phone';
import * as profile from './texts/profile';
import * as recharges from './texts/recharges';
import * as runtime from './texts/runtime';
import * as schemes from './texts/schemes';
import * as server from './texts/server';
import * as serviceRequests from './texts/serviceRequests';
import * as services from './texts/services';
import * as session from './texts/session';
import * as shares from './texts/shares';
import * as tollTags from './texts/tollTags';
import * as trains from './texts/trains';
import * as transfers from './texts/transfers';
import * as upi from './texts/upi';
import * as virtualCard from './texts/virtualCard';
import * as wallet from './texts/wallet';

/** Each area keeps its own messages and captions in a file of its own. */
const areas = {
  accounts,
  authorisation,
  bharatQr,
  billers,
  branches,
  calculators,
  cards,
  cheques,
  contacts,
  credentials,
  demat,
  deposits,
  documents,
  forms,
  goldLoans,
  kyc,
  loans,
  login,
  offers,
  onboarding,
  payees,
  personalDetails,
  phone,
  profile,
  recharges,
  runtime,
  schemes,
  server,
  serviceRequests,
  services,
  session,
  shares,
  tollTags,
  trains,
  transfers,
  upi,
  virtualCard,
  wallet,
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

import { findFunction } from '../runtime/hooks.ts';
import { fernlight, publish } from '../runtime/namespace.ts';
import { type Fields, isRequest, passes } from './checks.ts';
import { callContainer } from './container.ts';
import { type Operation, type OperationName, operations } from './operations.ts';
import type { Callbacks, Services } from './services.ts';

export type PhoneRequest<Name> = Name extends keyof Services ? Services[Name]['request'] : Fields;

/** The members of `Android` that the app can't do without on a desk: its stand-in must have them all. */
export type AskedMember = Exclude<(typeof operations)[keyof Services]['member'], 'nativeServiceExt'>;

/** Hands a request to a service of the phone, unless a check refuses it. Returns whether it was sent. */
export function handToPhone(name: OperationName, request: unknown): boolean {
  const operation: Operation = operations[name];
  if (operation.onlyRecords && !isRequest(request)) {
    fernlight.util.displayMessage('VYL-CNT-077');
    return false;
  }
  if (operation.checks && !passes(request, operation.checks)) return false;
  const fields = isRequest(request) ? request : {};
  const text = JSON.stringify({ ...fields, ...operation.adds?.(fields) });
  const texts = [operation.mode, text, operation.more?.()].filter((part) => part !== undefined);
  // The caller hears of it as from any phone that can't do it now.
  callContainer(operation.member, texts, () => findFunction(String(fields.failureCallback))?.({}));
  return true;
}

type PhoneOperations = { [Name in OperationName]: (request: PhoneRequest<Name> & Callbacks) => void };

const plugin = Object.fromEntries(
  (Object.keys(operations) as OperationName[]).map((name) => [
    name,
    (request: unknown): void => {
      handToPhone(name, request);
    },
  ]),
) as PhoneOperations;
publish(fernlight.plugin, plugin);
declare module '../runtime/namespace.ts' {
  interface Plugin extends PhoneOperations {}
}

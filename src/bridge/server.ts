import { fernlight, publish } from '../runtime/namespace.ts';
import { takeAnswer } from '../runtime/server/reply.ts';
import type { BankRequest } from '../runtime/server/request.ts';
import { callContainer } from './container.ts';

/** The members of the container that protect their content in their own way. */
const ownMembers: Record<string, string> = {
  Login: 'login',
  fernlightChangePassword: 'changePassword',
};

const underway = new Map<string, BankRequest>();
let sent = 0;

/** Milliseconds after which a request has failed. Its page is busy until then, and the bank gives up long before. */
const patience = 180_000;
/** After a pause of the app, that time is over at once, and the answer may be waiting behind the timer. */
const afterPause = 10_000;

/** Runs `giveUp` once the bank can't answer any more. */
export function whenTooLate(giveUp: () => void): void {
  setTimeout(() => setTimeout(giveUp, afterPause), patience);
}

/** Hands a request to the container, with a record that comes back beside the answer. */
function carryRequest(request: BankRequest): void {
  const { name, reply, header, body, page, callId, keepRequestKey } = request;
  sent += 1;
  const pcallback = `id${Date.now()}${sent}`;
  underway.set(pcallback, request);
  const envelope = { fernlightHeader: header, fernlightBody: body };
  const record = {
    preqinterfaceid: name,
    prespinterfaceid: reply,
    preqstr: envelope,
    ppaintresp: page?.paint ? 'Y' : 'N',
    pcallid: callId,
    pasync: !keepRequestKey,
    pcallback,
  };
  const giveUp = () => nativeServerCallback({ pcallback });
  const texts = [JSON.stringify(envelope), JSON.stringify(record)];
  callContainer(ownMembers[name] ?? 'nativeCallServer', texts, giveUp);
  whenTooLate(giveUp);
}

interface ContainerAnswer {
  response?: unknown;
  serverInfo?: { pcallback: string };
  /** The container's own failures have the record's members beside them. */
  pcallback?: string;
}

/**
 * Called by the container with the answer to a request, or with none. The record only identifies the request:
 * everything else is known here, and a second answer finds nothing.
 */
function nativeServerCallback({ response, serverInfo, pcallback = '' }: ContainerAnswer): void {
  const key = serverInfo?.pcallback ?? pcallback;
  const request = underway.get(key);
  underway.delete(key);
  if (request) takeAnswer(response, request);
}

const plugin = { carryRequest, nativeServerCallback };
publish(fernlight.plugin, plugin);
declare module '../runtime/namespace.ts' {
  interface Plugin extends Published<typeof plugin> {}
}

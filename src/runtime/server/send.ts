import { runHook } from '../hooks.ts';
import { fernlight, publish } from '../namespace.ts';
import { store } from '../store.ts';
import { copyJSONObject } from '../values.ts';
import { openWay } from './firstCall.ts';
import { isFromEndedSession, sessionMark } from './mark.ts';
import { takeAnswer } from './reply.ts';
import { type BankRequest, getHeader } from './request.ts';

/** What callers say about a request. Unless given, the reply's name and the call ID follow from its name. */
type Given = Pick<BankRequest, 'name' | 'body'> & Partial<Omit<BankRequest, 'header' | 'session'>>;

export function sendRequest(given: Given): void {
  const { name, body } = given;
  sendReady({ ...given, body: fernlight.server.rules?.bodyFor(name, body) ?? body });
}

/** Sends a request whose body is already what the service wants. */
export function sendReady(given: Given): void {
  const { name, keepRequestKey } = given;
  // The bank has one ID for all requests that have none of their own.
  const callId = (given.callId ?? name) || 'SERVERCALL';
  const header = { ...getHeader(name, 'serverScr'), requestID: callId, async: String(!keepRequestKey) };
  store('SERVER', fernlight.plugin.sysDateTime());
  send({ ...given, callId }, header);
}

interface OwnRequest extends Given {
  /** The name of the service in the header. */
  service: string;
  /** Left out for the current screen. */
  screenId?: string;
  /** What the header has besides, or instead. */
  header?: object;
}

/** Sends a request that the app makes itself, whatever the screen holds. */
export function sendOwn({ service, screenId = fernlight.data.scrid, header, ...given }: OwnRequest): void {
  send({ ...given, keepRequestKey: true }, { ...getHeader(service, screenId), ...header });
}

function send(given: Given, header: BankRequest['header']): void {
  const { name, reply = name.replace(/_Req$/, '_Res'), callId = name } = given;
  fernlight.server.serverCallCounter += 1;
  dispatch({ ...given, reply, callId, header, session: sessionMark() });
}

/** Hands a request to the phone, whose answer goes to `takeAnswer`. */
export function dispatch(request: BankRequest): void {
  const { app, plugin, server } = fernlight;
  runHook(app, 'preRequestCall');
  if (server.appSecToken === 'Y') plugin.carryRequest(request);
  else void sendLater(request);
}

/** For a phone that can't carry requests yet. Until it can, the session may end, and the caller may change the body. */
export async function sendLater(request: BankRequest): Promise<void> {
  const body = copyJSONObject(request.body);
  if (!(await openWay()) || isFromEndedSession(request.session)) {
    takeAnswer(undefined, request);
    return;
  }
  const header = getHeader(String(request.header.interfaceId), fernlight.data.scrid);
  fernlight.plugin.carryRequest({ ...request, header, body });
}

publish(fernlight.server, { serverCallCounter: 0 });
declare module '../namespace.ts' {
  interface Server {
    /** Requests on their way. */
    serverCallCounter: number;
  }
}

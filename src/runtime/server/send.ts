import { runHook } from '../hooks.ts';
import { fernlight, publish } from '../namespace.ts';
import { store } from '../store.ts';
import { copyJSONObject } from '../values.ts';
import { openWay } from './firstCall.ts';
import { isFromEndedSession, sessionMark } from './mark.ts';
import { takeAnswer } from './reply.ts';
import { type BankRequest, getHeader } from './request.ts';

/** What callers say of a request. The reply's name and the call ID follow from its own name unless they are given. */
type Given = Pick<BankRequest, 'name' | 'body'> &
  Partial<Omit<BankRequest, 'header' | 'session' | 'opening'>>;

/** Sends a request for a screen. */
export function sendRequest(given: Given): void {
  const { plugin, server } = fernlight;
  const { name, callId: requestID = name, keepRequestKey, body } = given;
  const header = { ...getHeader(name, 'serverScr'), requestID, async: String(!keepRequestKey) };
  store('SERVER', plugin.sysDateTime());
  send({ ...given, body: server.rules?.bodyFor(name, body) ?? body }, header);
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

/** Hands a request to the phone, whose answer goes to `takeAnswer`. */
function send(given: Given, header: BankRequest['header']): void {
  const { app, data, plugin, server } = fernlight;
  const { name, reply = name.replace(/_Req$/, '_Res'), callId = name } = given;
  const request = { ...given, reply, callId, header, session: sessionMark(), opening: data.opening };
  server.serverCallCounter += 1;
  runHook(app, 'preRequestCall');
  if (server.appSecToken === 'Y') plugin.carryRequest(request);
  else void sendLater(request);
}

/** The phone can't carry requests yet. The caller and the session may go on until it can. */
async function sendLater(request: BankRequest): Promise<void> {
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

import { reportFault } from '../fault.ts';
import { guarded, runHook } from '../hooks.ts';
import { freeScreen } from '../loader/busy.ts';
import { fernlight, loader, publish } from '../namespace.ts';
import { retrieve, store } from '../store.ts';
import { isNull } from '../values.ts';
import { isFromEndedSession, sessionMark } from './mark.ts';
import { isFormerLogin } from './ownRequests.ts';
import {
  endRequest,
  headerInterfaceId,
  type RequestParts,
  requestOf,
  type ServerError,
  type ServerRequest,
} from './request.ts';
import { readBody } from './usualForms.ts';

// biome-ignore lint/suspicious/noExplicitAny: every service has a reply of its own shape.
type Body = any;

/** A reply in the form that the later steps rely on, whatever the bank has sent. */
interface Reply {
  status: string;
  requestKey?: string;
  sessionId?: string;
  errors: ServerError[];
  body: Body;
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Undefined unless the answer is a complete reply. */
function completeReply(answer: unknown, { requestInterface }: ServerRequest): Reply | undefined {
  if (!isRecord(answer) || !isRecord(answer.fernlightHeader)) return undefined;
  const { status, requestKey, sessionId } = answer.fernlightHeader as Partial<Reply>;
  const body = answer.fernlightBody || {};
  if (typeof status !== 'string' || !status || typeof body !== 'object') return undefined;
  const errors = [answer.fernlightErrors].flat().filter(isRecord) as unknown as ServerError[];
  return {
    status,
    requestKey,
    sessionId,
    errors: status === 'failure' ? errors : [],
    body: readBody(body, headerInterfaceId(requestInterface)),
  };
}

const isTooLate = (request: ServerRequest): boolean =>
  isFromEndedSession(request.session) || isFormerLogin(request);

/**
 * An answer to an ended session or an earlier login opens nothing and leaves nothing behind. Only the queue of kept
 * requests gets it: a request that went through must not go out again.
 */
function dropLateAnswer(status: string, request: ServerRequest): void {
  endRequest(request);
  if (request.callback === fernlight.offline.postservercallback)
    answerCaller({ status, errors: [], body: null }, request);
}

/** Reports that a notification was read, perhaps after a logout. Its answer never ends a session. */
const readReport = 'PushNotificationStatusChangeImpl';

/** The bank has answered. */
function postRequestSuccess(answer: unknown, ...parts: RequestParts): void {
  const { server, util } = fernlight;
  const request = requestOf(parts);
  if (isTooLate(request)) {
    dropLateAnswer(completeReply(answer, request)?.status ?? 'servererror', request);
    return;
  }
  if (isRecord(answer) && answer.errorCode === 'VYL-CNT-230') {
    endRequest(request);
    fernlight.offline.abandonBatch(request);
    freeScreen();
    util.displayMessage('VYL-CNT-230', () => request.callback?.unsent?.());
    return;
  }
  const reply = completeReply(answer, request);
  if (!reply) {
    server.postRequestFailure(...parts);
    return;
  }
  endTimedCall(request);
  if (request.callId === 'Login') store('LOGIN', fernlight.plugin.sysDateTime());
  endRequest(request);
  loader.stopLoader();
  keepReply(reply, request);
  // Kept before the screen takes the reply, which changes it.
  guarded('offline queue', () => fernlight.offline.keepExchange(request, reply.status, reply.body));
  if (reply.status === 'success')
    guarded(`reply of ${request.requestInterface}`, () => takeReply(reply.body, request));
  const isExpired = reply.errors.some(({ errorCode }) => errorCode === 'VYL-SMS-EX-003');
  const isHeard = request.replyInterface !== readReport && isOfThisSession(request);
  if (isExpired && isHeard) endExpiredSession(reply, request);
  else answerCaller(reply, request);
}

/** The request has had no reply. */
function postRequestFailure(...parts: RequestParts): void {
  const request = requestOf(parts);
  if (isTooLate(request)) {
    dropLateAnswer('servererror', request);
    return;
  }
  endTimedCall(request);
  endRequest(request);
  loader.stopLoader();
  guarded('offline queue', () => fernlight.offline.keepExchange(request, 'servererror'));
  if (request.callback) answerCaller({ status: 'servererror', errors: [], body: null }, request);
  else fernlight.util.displayMessage('VYL-SVR-ERR');
}

/** Requests that overlap share one start time: the first answer closes it. */
function endTimedCall({ requestInterface, callId }: ServerRequest): void {
  const start = retrieve('SERVER');
  if (isNull(start)) return;
  store('SERVER', '');
  if (callId === 'Login' || callId === 'Logout') return;
  const { plugin, server } = fernlight;
  const service = headerInterfaceId(requestInterface);
  guarded('audit', () => server.auditLog('SERVER', start, plugin.sysDateTime(), service));
}

/** A request from before the login may be answered after it. That answer says nothing about the new session. */
const isOfThisSession = (request: ServerRequest): boolean => request.session === sessionMark();

function keepReply({ requestKey, sessionId, body }: Reply, request: ServerRequest): void {
  fernlight.data.scrresp = body;
  if (!isOfThisSession(request)) return;
  if (!request.async && requestKey !== undefined) store('SERVER.REQUESTKEY', requestKey);
  if (sessionId !== undefined) store('SERVER.SESSIONID', sessionId);
}

/** Brings a good reply into the screen's data, and paints it if the request asked for that. */
function takeReply(body: Body, request: ServerRequest): void {
  const { requestInterface, replyInterface, envelope, paint, opening } = request;
  const { app, data, iso, server, util } = fernlight;
  // Some services answer a plain list. It has no nodes to keep or to show.
  if (Array.isArray(body)) return;
  if (replyInterface === 'Login_Res') server.startSession(body);
  if (replyInterface === 'FetchPrivileges') server.populateUserPreviliges(envelope, body);
  if (util.getIfaceType(requestInterface) === 'ISO8583') iso.convertResponse(replyInterface, body);
  else {
    server.correctResponse(replyInterface, body);
    server.convertToMultiRecord(body);
  }
  // A customer who has gone on is on a page with data of its own.
  if (opening !== data.opening) return;
  if (paint !== 'Y') {
    server.updateResponse(Object.keys(data.scrresp).filter((name) => !isShown(name)));
    return;
  }
  server.updateResponse();
  if (runHook(app, 'preLoadData')) data.loadData(replyInterface);
  runHook(app, 'postLoadData');
}

/** Whether a node holds what the page shows, such as the rows of a list. A reply may use the same name for something else. */
function isShown(name: string): boolean {
  const { scrdata, scrmetadata } = fernlight.data;
  return name in scrdata && name in scrmetadata.nodesmap;
}

/** Puts the last reply into the screen's data. Screens also use it for a reply that they made themselves. */
function updateResponse(names = Object.keys(fernlight.data.scrresp)): void {
  const { app, data } = fernlight;
  if (runHook(app, 'preUpdateResponse')) {
    for (const name of names) {
      const node = data.scrresp[name];
      // The next search starts from the new records.
      delete data.scrdatabackup[name];
      const parent = data.scrmetadata.nodesmap[name]?.parent;
      const record = isNull(parent)
        ? null
        : data.getDataPointer(parent, data.scrmetadata.nodesmap[parent].currrec);
      (record ?? data.scrdata)[name] = node;
    }
  }
  runHook(app, 'postUpdateResponse');
}

type Answer = Pick<Reply, 'status' | 'errors' | 'body'>;

/**
 * The request alone decides who gets the answer, and under which call id. A caller that fails on its reply must not
 * leave the page busy.
 */
function answerCaller({ status, errors, body }: Answer, request: ServerRequest): void {
  const { requestInterface, callId, callback } = request;
  try {
    callback?.(callId, fernlight.util.getIfaceId(requestInterface), status, errors, body);
  } catch (error) {
    reportFault(`Reading the reply of ${requestInterface}`, error);
    freeScreen();
  }
}

/** The customer reads why, then the session ends on the phone too. Only the session check itself goes on. */
function endExpiredSession(reply: Reply, request: ServerRequest): void {
  const { app, server, util } = fernlight;
  runHook(app, 'sessionerror');
  if (request.replyInterface === 'UPISessionCheck' && request.callback) {
    answerCaller(reply, request);
    return;
  }
  fernlight.offline.abandonBatch(request);
  freeScreen();
  runHook(app, 'preSessionTimeoutCallback');
  util.displayMessage('VYL-SMS-EX-003', () => server.sessionTimeoutCallback());
}

/** Takes an object as if the bank had sent it for the current screen. */
function storeResponse(body: Body): void {
  fernlight.data.scrresp = body;
}

/** Every reply is kept as the data of the open screen. One that holds a secret doesn't stay there. */
export function forgetReply(): void {
  const { data } = fernlight;
  for (const name of Object.keys(data.scrresp ?? {})) delete data.scrdata[name];
  data.scrresp = {};
}

function loadResponse(interfaceId: string): void {
  fernlight.server.updateResponse();
  fernlight.data.loadData(interfaceId);
}

const server = {
  postRequestSuccess,
  postRequestFailure,
  updateResponse,
  storeResponse,
  loadResponse,
};
publish(fernlight.server, server);
type Published = typeof server;
declare module '../namespace.ts' {
  interface Server extends Published {}
}

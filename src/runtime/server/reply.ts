import { reportFault } from '../fault.ts';
import { guarded, runHook } from '../hooks.ts';
import { endBusy } from '../loader/busy.ts';
import { fernlight, loader, publish } from '../namespace.ts';
import { retrieve, store } from '../store.ts';
import { isNull } from '../values.ts';
import { isFromEndedSession, sessionMark } from './mark.ts';
import { type Answer, type BankRequest, type ServerError, serviceOf } from './request.ts';
import { readBody } from './usualForms.ts';

// biome-ignore lint/suspicious/noExplicitAny: every service has a reply of its own shape.
type Body = any;

/** A reply in the form that the later steps rely on, whatever the bank has sent. */
interface Reply extends Answer {
  requestKey?: string;
  sessionId?: string;
}

const noReply: Answer = { status: 'servererror', errors: [], body: null };

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Undefined unless the bank has sent a complete reply. */
function completeReply(received: unknown, { name }: BankRequest): Reply | undefined {
  if (!isRecord(received) || !isRecord(received.fernlightHeader)) return undefined;
  const { status, requestKey, sessionId } = received.fernlightHeader as Partial<Reply>;
  const body = received.fernlightBody || {};
  if (typeof status !== 'string' || !status || typeof body !== 'object') return undefined;
  const errors = [received.fernlightErrors].flat().filter(isRecord) as unknown as ServerError[];
  return {
    status,
    requestKey,
    sessionId,
    errors: status === 'failure' ? errors : [],
    body: readBody(body, serviceOf(name)),
  };
}

/** A notification may be read after a logout, and a logout ends the session itself. Their answers never do. */
const endNoSession = ['PushNotificationStatusChangeImpl', 'fernlightLogoutRequest'];

/** Takes what the phone has received for a request. Undefined if the bank hasn't answered. */
export function takeAnswer(received: unknown, request: BankRequest): void {
  const { server } = fernlight;
  const isRefused = isRecord(received) && received.errorCode === 'VYL-CNT-230';
  const reply = completeReply(received, request);
  const answer = isRefused ? { ...noReply, status: 'unsent' } : (reply ?? noReply);
  server.serverCallCounter -= 1;
  request.ended?.(answer);
  // An answer to an ended session or an earlier login opens nothing and leaves nothing behind.
  if (isFromEndedSession(request.session) || request.isOvertaken?.()) return;
  if (isRefused) {
    tellRefusal(request);
    return;
  }
  endTimedCall(request);
  loader.stopLoader();
  if (reply) keepReply(reply, request);
  // The screen may change the reply that it takes.
  guarded('rules of a service', () => server.rules?.answered(request, answer));
  if (answer.status === 'success') guarded(`reply of ${request.name}`, () => takeReply(answer.body, request));
  const isExpired = answer.errors.some(({ errorCode }) => errorCode === 'VYL-SMS-EX-003');
  if (isExpired && !endNoSession.includes(request.name) && isOfThisSession(request))
    endExpiredSession(answer, request);
  else answerCaller(answer, request);
}

/** Keeps only `unsent`: the request may hold a PIN, which must not wait until the customer has read why. */
function tellRefusal({ unsent }: BankRequest): void {
  endBusy();
  fernlight.util.displayMessage('VYL-CNT-230', () => unsent?.());
}

/** Requests that overlap share one start time: the first answer closes it. */
function endTimedCall({ name, callId }: BankRequest): void {
  const start = retrieve('SERVER');
  if (isNull(start)) return;
  store('SERVER', '');
  if (callId === 'Login' || callId === 'Logout') return;
  const { plugin, server } = fernlight;
  guarded('audit', () => server.auditLog('SERVER', start, plugin.sysDateTime(), serviceOf(name)));
}

/** A request from before the login may be answered after it. That answer says nothing about the new session. */
const isOfThisSession = (request: BankRequest): boolean => request.session === sessionMark();

function keepReply({ requestKey, sessionId, body }: Reply, request: BankRequest): void {
  fernlight.data.scrresp = body;
  if (!isOfThisSession(request)) return;
  if (request.keepRequestKey && requestKey !== undefined) store('SERVER.REQUESTKEY', requestKey);
  if (sessionId !== undefined) store('SERVER.SESSIONID', sessionId);
}

/** Brings a good reply into the screen's data, and paints it if the request asked for that. */
function takeReply(body: Body, request: BankRequest): void {
  const { app, data, server } = fernlight;
  // Some services answer a plain list. It has no nodes to keep or to show.
  if (Array.isArray(body)) return;
  server.rules?.read(request, body);
  // A customer who has gone on is on a page with data of its own.
  if (request.opening !== data.opening) return;
  if (!request.paint) {
    server.updateResponse(Object.keys(data.scrresp).filter((name) => !isShown(name)));
    return;
  }
  server.updateResponse();
  if (runHook(app, 'preLoadData')) data.loadData(request.reply);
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

/** A caller that fails on its reply must not leave the page busy. */
function answerCaller(answer: Answer, { name, answered }: BankRequest): void {
  if (!answered) {
    if (answer.status === 'servererror') fernlight.util.displayMessage('VYL-SVR-ERR');
    return;
  }
  try {
    answered(answer);
  } catch (error) {
    reportFault(`Reading the reply of ${name}`, error);
    endBusy();
  }
}

/** The customer reads why, then the session ends on the phone too. Only the session check itself goes on. */
function endExpiredSession(answer: Answer, request: BankRequest): void {
  const { app, server, util } = fernlight;
  runHook(app, 'sessionerror');
  if (request.reply === 'UPISessionCheck' && request.answered) {
    answerCaller(answer, request);
    return;
  }
  endBusy();
  // Whatever waits for the answer to an order would hold up the login.
  request.unsent?.(true);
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

const server = { updateResponse, storeResponse, loadResponse };
publish(fernlight.server, server);
declare module '../namespace.ts' {
  interface Server extends Published<typeof server> {}
}

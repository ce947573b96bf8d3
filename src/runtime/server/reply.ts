import { reportFault } from '../fault.ts';
import { guarded, runHook } from '../hooks.ts';
import { whenPageIsThere } from '../loader/arrival.ts';
import { endBusy } from '../loader/busy.ts';
import { fernlight, loader } from '../namespace.ts';
import { retrieve, store } from '../store.ts';
import { asText, isNull } from '../values.ts';
import { isFromEndedSession, sessionMark } from './mark.ts';
import { type Answer, type BankRequest, type ServerError, serviceOf } from './request.ts';
import { readBody } from './usualForms.ts';

/** A reply in the form that the later steps rely on, whatever the bank has sent. */
interface Reply extends Answer {
  requestKey?: string;
  sessionId?: string;
}

const noReply: Answer = { status: 'servererror', errors: [], body: null };

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The bank's systems write "VYL_FM_EX_038" as well as "VYL-FM-EX-038". */
const withUsualCode = (error: ServerError): ServerError => ({
  ...error,
  errorCode: asText(error.errorCode).replace('VYL_FM_EX_', 'VYL-FM-EX-'),
});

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
    errors: status === 'failure' ? errors.map(withUsualCode) : [],
    body: readBody(body, serviceOf(name)),
  };
}

/** A notification may be read after a logout, and a logout ends the session itself. Their answers never do. */
const endNoSession = ['PushNotificationStatusChangeImpl', 'fernlightLogoutRequest'];

/**
 * Takes what the phone has received for a request. Undefined if the bank hasn't answered. Until a page has its load hook,
 * answers can only be for earlier ones, or bring the page itself.
 */
export function takeAnswer(received: unknown, request: BankRequest): void {
  const read = () => readAnswer(received, request);
  if (loader.loaded === false) read();
  else whenPageIsThere(read);
}

function readAnswer(received: unknown, request: BankRequest): void {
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
  if (reply) keepKeys(reply, request);
  // The screen may change the reply that it takes.
  guarded('rules of a service', () => server.rules?.answered(request, answer));
  if (answer.status === 'success')
    guarded(`reply of ${request.name}`, () => server.rules?.read(request, answer.body));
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

function keepKeys({ requestKey, sessionId }: Reply, request: BankRequest): void {
  if (!isOfThisSession(request)) return;
  if (request.keepRequestKey && requestKey !== undefined) store('SERVER.REQUESTKEY', requestKey);
  if (sessionId !== undefined) store('SERVER.SESSIONID', sessionId);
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

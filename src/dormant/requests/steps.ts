/*
 * Publishes the request steps that containers call by name, with a request given as a list of
 * separate arguments. For the sending and answering steps, requestOf gathers those arguments into
 * one record, which goes on to the runtime's send, reply or plugin code. The other steps look up a
 * service's flags or pass login and logout results to the session code. Nothing is stored here: a
 * step that takes a reply is given the request's parts again and builds the record anew.
 */
import { fernlight, publish } from '../../runtime/namespace.ts';
import { sendTrail } from '../../runtime/server/audit.ts';
import { sessionMark } from '../../runtime/server/mark.ts';
import { takeAnswer } from '../../runtime/server/reply.ts';
import type { Answer, BankRequest } from '../../runtime/server/request.ts';
import { dispatch, sendLater } from '../../runtime/server/send.ts';
import { endLogout, keepPreferences, keepPrivileges } from '../../runtime/server/session.ts';
import { answerTo, type ServerCallback } from './callServer.ts';
import { definitionOf, mayWait, typeOf } from './definitions.ts';
import { pageNow } from './page.ts';

/*
 * The steps of a request as containers know them. They take its parts by their order.
 */

interface Envelope {
  fernlightHeader: BankRequest['header'];
  fernlightBody: BankRequest['body'];
}

/**
 * The order is the contract with the callers, since the parts have no names at the call. A new
 * part belongs at the end, or existing calls would shift.
 */
type Parts = [
  name: string,
  reply: string,
  envelope: Envelope,
  paint: 'Y' | 'N',
  callId: string,
  async: boolean,
  callback?: ServerCallback | null,
];

/**
 * The session mark and the page are read at the moment of the call, so they describe the state
 * then and are not passed in. keepRequestKey is the opposite of async: a call with async true
 * gives false.
 */
const requestOf = ([name, reply, envelope, paint, callId, async, callback]: Parts): BankRequest => ({
  name,
  reply,
  callId,
  header: envelope.fernlightHeader,
  body: envelope.fernlightBody,
  keepRequestKey: !async,
  answered: answerTo(callback, callId, name),
  session: sessionMark(),
  page: pageNow(paint),
});

/** "Y" if requests to a service need a login. */
function getSessionFlag(name: string): string {
  const { data, lov } = fernlight;
  if (name === 'fernlightLOVReq') return lov.isSession;
  // The container's own entry wins over the built-in definition, and "N" is the answer when
  // neither has a value. An empty text counts as a value, because ?? passes over null and
  // undefined alone.
  return data.internalInterfaces?.[name]?.session ?? definitionOf(name)?.sessionrequired ?? 'N';
}

publish(fernlight.server, {
  postRequest: (...parts: Parts): void => dispatch(requestOf(parts)),
  fnServerAvailable: (...parts: Parts): Promise<void> => sendLater(requestOf(parts)),
  postRequestSuccess: (reply: unknown, ...parts: Parts): void => takeAnswer(reply, requestOf(parts)),
  // A failure goes the same way as a reply, with undefined in the reply's place.
  postRequestFailure: (...parts: Parts): void => takeAnswer(undefined, requestOf(parts)),
  getSessionFlag,
  getOfflineSupportFlag: (name: string): string => (mayWait(name) ? 'Y' : 'N'),
  persistAuditLog: (body: object): void => sendTrail(body, () => {}),
  logoutCB: (_callId: string, _interfaceId: string, status: string): void => endLogout(status),
  populateUserPreferences: ({ loginResponse = {} }: Answer['body']): void => keepPreferences(loginResponse),
  populateUserPreviliges: (request: Envelope | string, body: Answer['body']): void => {
    // The request may come as its JSON text or as the record itself; both must hold a
    // fernlightBody.
    const { fernlightBody } = typeof request === 'string' ? JSON.parse(request) : request;
    keepPrivileges(fernlightBody.authorizationRequest, body);
  },
});
publish(fernlight.plugin, {
  nativePostRequest: (...parts: Parts): void => fernlight.plugin.carryRequest(requestOf(parts)),
});
publish(fernlight.util, { getIfaceType: typeOf });
publish(fernlight.app.common, {
  /** Puts a toll tag's request under its node. */
  geTwoFactorReqWrapper: (node: string, request: object) => ({ [node]: request }),
});

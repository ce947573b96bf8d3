import { guarded } from '../hooks.ts';
import { freeScreen } from '../loader/busy.ts';
import { fernlight, publish } from '../namespace.ts';
import { retrieve, store } from '../store.ts';
import { isNull } from '../values.ts';
import { beginMark, endMark } from './mark.ts';
import { sendOwn } from './ownRequests.ts';
import type { Envelope, ServerCallback, ServerError } from './request.ts';

// biome-ignore lint/suspicious/noExplicitAny: only some members of these replies are read here.
type Body = any;

/** The customer's own settings, by their field in the login's reply. */
const preferences = {
  userId: 'id',
  userName: 'name',
  extIdentifier: 'extIdentifier',
  profilePic: 'profilePic',
  lastLogin: 'lastLogin',
} as const;

/** A login has been answered; the answer may still be a refusal. */
function startSession(body: Body): void {
  const { server } = fernlight;
  server.populateUserPreferences(body);
  server.loginStatus = body.loginResponse?.status === 'true';
  if (!server.loginStatus) return;
  beginMark();
  store('USERID', body.loginResponse.userId);
  server.fetchPrivilegeDetails(1, 1, 1);
}

/** The session is over on the phone, whether or not the bank knows: what it still has to come is dropped. */
function endSession(): void {
  endMark();
  fernlight.server.loginStatus = false;
  fernlight.data.scrinterfaceData = {};
  forgetUserPreferences();
}

function forgetUserPreferences(): void {
  for (const member of Object.values(preferences)) fernlight.user[member] = '';
  fernlight.data.previliges = undefined;
}

function populateUserPreferences(body: Body): void {
  const { user } = fernlight;
  const login = body.loginResponse ?? {};
  // What a customer's reply leaves out must not be the one's before him.
  if (login.userId && login.userId !== user.id) forgetUserPreferences();
  for (const [field, member] of Object.entries(preferences)) {
    if (!isNull(login[field])) user[member] = login[field];
  }
}

/** Keeps what the bank lets the customer use. A flag of 1 means that its list names what is allowed. */
function populateUserPreviliges(request: Envelope | string, body: Body): void {
  const { fernlightBody } = typeof request === 'string' ? JSON.parse(request) : request;
  const flags = fernlightBody.authorizationRequest;
  const { screens, interfaces, controls } = body.authorizationResponse;
  fernlight.data.previliges = {
    screensalwdordisalowd: flags.screens,
    interfacesalwdordisalowd: flags.interfaces,
    controlsalwdordisalowd: flags.controls,
    screens: [screens ?? []].flat(),
    interfaces: [interfaces ?? []].flat(),
    controls: [controls ?? []].flat(),
  };
}

/** Takes the answer to a login that a container has made by itself. */
function loginProcessCallBack(...answer: Parameters<ServerCallback>): void {
  const { server, util } = fernlight;
  const [, , status, , body] = answer;
  if (status === 'servererror') {
    util.displayMessage('VYL-SVR-ERR');
    return;
  }
  const loginStatus = body?.loginResponse?.status ?? 'false';
  server.loginStatus = loginStatus === 'true';
  store('loginStatus', loginStatus);
  store('SERVER.CANPROCEED', loginStatus);
  guarded('login', () => server.loginCallBackUserFucntion?.(...answer));
}

type Answer = Parameters<ServerCallback>;

/** The caller of a logout, and the bank's answer once it is there. */
let loggingOut: { callback: ServerCallback; unreachable?: () => void; answer?: Answer } | undefined;

/** `unreachable` runs when the bank gives no answer; without it the customer reads so and stays logged in. */
function logout(callback: ServerCallback, unreachable?: () => void): void {
  const { plugin, server } = fernlight;
  server.clearAuditDetails();
  loggingOut = { callback, unreachable };
  const logoutRequest = {
    appId: plugin.appId(),
    userId: plugin.retrieve('USERID'),
    deviceId: plugin.deviceId(),
  };
  sendOwn({
    service: 'fernlightLogoutRequest',
    screenId: 'logout',
    name: 'fernlightLogoutRequest',
    reply: '',
    callId: 'Logout',
    header: { requestID: 'logout' },
    body: { logoutRequest },
    callback: server.logoutCB,
  });
}

/**
 * The app starts over once the bank has answered, even with a refusal. The next session needs a nonce of its
 * own, and the caller hears of the logout when the container has one.
 */
function logoutCB(
  callId: string,
  interfaceId: string,
  status: string,
  errors: ServerError[],
  body: Body,
): void {
  const { plugin, server, util } = fernlight;
  if (status === 'servererror') {
    freeScreen();
    // The session goes on at the bank, so the customer must see that he is still logged in.
    if (!endUnheard()) util.displayMessage('VYL-SVR-ERR');
    return;
  }
  // A second request may have been on its way.
  if (!loggingOut || loggingOut.answer) return;
  loggingOut.answer = [callId, interfaceId, status, errors, body];
  server.endSession();
  if (retrieve('PLUGIN.OS') === 'WEBCONTAINER') tellCaller();
  else {
    plugin.refreshServerNonce({
      successCallback: 'fernlight.server.refreshServerNonceSuccess',
      failureCallback: 'fernlight.server.refreshServerNonceFailure',
    });
  }
  plugin.clearStorage();
}

logoutCB.unsent = endUnheard;

/** The bank hasn't heard of the logout. Answers whether the caller goes on without it. */
function endUnheard(): boolean {
  const unreachable = loggingOut?.unreachable;
  loggingOut = undefined;
  unreachable?.();
  return unreachable !== undefined;
}

function tellCaller(): void {
  const { callback, answer } = loggingOut ?? {};
  loggingOut = undefined;
  if (callback && answer) guarded('logout', () => callback(...answer));
}

/** Without a nonce the next request opens the way anew. */
function refreshServerNonceFailure(): void {
  fernlight.server.appSecToken = '';
  tellCaller();
}

const server = {
  loginStatus: false,
  startSession,
  endSession,
  populateUserPreferences,
  populateUserPreviliges,
  loginProcessCallBack,
  logout,
  logoutCB,
  refreshServerNonceSuccess: tellCaller,
  refreshServerNonceFailure,
};
publish(fernlight.server, server);
type Published = typeof server;
declare module '../namespace.ts' {
  interface Server extends Published {
    loginCallBackUserFucntion?: ServerCallback;
  }
  interface User {
    id: string;
    name: string;
    extIdentifier: string;
    profilePic: string;
    /** When the customer logged in before this session. */
    lastLogin: string;
  }
}

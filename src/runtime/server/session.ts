import { guarded } from '../hooks.ts';
import { freeScreen } from '../loader/busy.ts';
import { fernlight, publish } from '../namespace.ts';
import { retrieve, store } from '../store.ts';
import { isNull } from '../values.ts';
import { isLoggedIn, markLogin } from './mark.ts';
import { sendOwn } from './ownRequests.ts';
import type { RequestEnvelope, ServerCallback } from './request.ts';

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
  markLogin(body.loginResponse?.status === 'true');
  if (!isLoggedIn()) return;
  store('USERID', body.loginResponse.userId);
  // Fetches quietly: the customer can carry on, and isn't told if it fails.
  server.fetchPrivilegeDetails(1, 1, 1, () => {});
}

/**
 * Ends the session on the phone, whether or not the bank knows. Late answers are dropped. The shell adds its own
 * clean-up.
 */
function endSession(): void {
  markLogin(false);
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
  // Fields that the reply leaves out must not keep the previous customer's values.
  if (login.userId && login.userId !== user.id) forgetUserPreferences();
  for (const [field, member] of Object.entries(preferences)) {
    if (!isNull(login[field])) user[member] = login[field];
  }
}

/** Keeps what the bank lets the customer use. A flag of 1 means that its list names what is allowed. */
function populateUserPreviliges(request: RequestEnvelope | string, body: Body): void {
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

/** Takes the answer to a login that the container made itself. */
function loginProcessCallBack(...answer: Parameters<ServerCallback>): void {
  const { server, util } = fernlight;
  const [, , status, , body] = answer;
  if (status === 'servererror') {
    util.displayMessage('VYL-SVR-ERR');
    return;
  }
  const loginStatus = body?.loginResponse?.status ?? 'false';
  markLogin(loginStatus === 'true');
  store('loginStatus', loginStatus);
  store('SERVER.CANPROCEED', loginStatus);
  guarded('login', () => server.loginCallBackUserFucntion?.(...answer));
}

let whenUnheard: (() => void) | undefined;

/**
 * Ends the session at the bank, and after its answer on the phone. If no answer comes, `unheard` runs; without it, the
 * customer is told and stays logged in. `ended` runs first, in any case.
 */
function logout(unheard?: () => void, ended?: () => void): void {
  const { plugin, server } = fernlight;
  server.clearAuditDetails();
  whenUnheard = unheard;
  logoutCB.ended = ended;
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

/** The app starts over once the bank has answered, even with a refusal. The next session needs a nonce of its own. */
function logoutCB(_callId: string, _interfaceId: string, status: string): void {
  const { plugin, server, util } = fernlight;
  if (status === 'servererror') {
    freeScreen();
    // The session goes on at the bank, so the customer must see that they are still logged in.
    if (whenUnheard) whenUnheard();
    else util.displayMessage('VYL-SVR-ERR');
    return;
  }
  server.endSession();
  if (retrieve('PLUGIN.OS') !== 'WEBCONTAINER') {
    plugin.refreshServerNonce({
      successCallback: 'fernlight.server.refreshServerNonceSuccess',
      failureCallback: 'fernlight.server.refreshServerNonceFailure',
    });
  }
  plugin.clearStorage();
}

logoutCB.unsent = (): void => whenUnheard?.();
logoutCB.ended = undefined as (() => void) | undefined;

/** Without a nonce, the next request fetches one first. */
function refreshServerNonceFailure(): void {
  fernlight.server.appSecToken = '';
}

const server = {
  startSession,
  endSession,
  populateUserPreferences,
  populateUserPreviliges,
  loginProcessCallBack,
  logout,
  logoutCB,
  // It may come when the next customer has logged in: nothing waits for it.
  refreshServerNonceSuccess: (): void => {},
  refreshServerNonceFailure,
};
publish(fernlight.server, server);
Object.defineProperty(fernlight.server, 'loginStatus', { get: isLoggedIn });
type Published = typeof server;
declare module '../namespace.ts' {
  interface Server extends Published {
    /** The result of `isLoggedIn` for the container. */
    readonly loginStatus: boolean;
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

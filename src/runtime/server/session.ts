import { guarded } from '../hooks.ts';
import { endBusy } from '../loader/busy.ts';
import { fernlight, publish } from '../namespace.ts';
import { retrieve, store } from '../store.ts';
import { isNull } from '../values.ts';
import { isLoggedIn, markLogin } from './mark.ts';
import type { BankRequest } from './request.ts';
import { sendOwn } from './send.ts';

// biome-ignore lint/suspicious/noExplicitAny: only some members of these replies are read here.
type Body = any;

/** How customers prove who they are. For a finger or a face, the phone adds the PIN that it keeps. */
interface Login {
  userId: string;
  pin?: string;
  isBiometric?: boolean;
  /** The name of the recording, for a login by voice. */
  recording?: string;
}

let latestLogin = 0;

/** Logs in a customer. Only the answer to the latest login counts. */
export function sendLogin(
  { userId, pin = '', isBiometric, recording }: Login,
  { answered, ...outcome }: Pick<BankRequest, 'answered' | 'unsent' | 'ended'>,
  service = 'fernlightReLoginRequest',
): void {
  const { plugin } = fernlight;
  const loginRequest = {
    requestKey: plugin.retrieve('SERVER.REQUESTKEY'),
    hashKey1: plugin.hashKey1(),
    hashKey2: plugin.hashKey2(),
    deviceId: plugin.deviceId(),
    userId,
    pin,
    interfaceId: service,
    sysDate: plugin.retrieve('PLUGIN.LOGINTIMESTAMP'),
    appId: plugin.appId(),
    ...(isBiometric && { isBiometric: 'Y' }),
    ...(recording && { isVoiceBiometric: 'Y', VoiceBiometricFilename: recording, VoiceAuthType: 'V' }),
  };
  latestLogin += 1;
  const login = latestLogin;
  sendOwn({
    service,
    screenId: 'login',
    name: 'Login',
    reply: 'Login_Res',
    body: { loginRequest },
    ...outcome,
    answered: (answer) => {
      if (answer.status !== 'servererror') store('LOGIN', plugin.sysDateTime());
      if (answer.status === 'success') guarded('login', () => startSession(answer.body));
      answered?.(answer);
    },
    isOvertaken: () => login < latestLogin,
  });
}

/** The customer's own settings, by their field in the login's reply. */
const preferences = {
  userId: 'id',
  userName: 'name',
  extIdentifier: 'extIdentifier',
  profilePic: 'profilePic',
  lastLogin: 'lastLogin',
} as const;

/** A login has been answered; the answer may still be a refusal. */
function startSession({ loginResponse = {} }: Body): void {
  keepPreferences(loginResponse);
  markLogin(loginResponse.status === 'true');
  if (!isLoggedIn()) return;
  store('USERID', loginResponse.userId);
  fetchPrivileges();
}

/** The part of `fernlight.server.endSession` that the runtime knows of. Answers that are still to come are dropped. */
export function forgetSession(): void {
  markLogin(false);
  fernlight.data.scrinterfaceData = {};
  forgetPreferences();
}

function forgetPreferences(): void {
  for (const member of Object.values(preferences)) fernlight.user[member] = '';
  fernlight.data.previliges = undefined;
}

export function keepPreferences(login: Body): void {
  const { user } = fernlight;
  // Fields that the reply leaves out must not keep the previous customer's values.
  if (login.userId && login.userId !== user.id) forgetPreferences();
  for (const [field, member] of Object.entries(preferences)) {
    if (!isNull(login[field])) user[member] = login[field];
  }
}

/** Whether the lists of what customers may use name what is allowed (1) or what is not (0). */
type ListKinds = Record<'screens' | 'interfaces' | 'controls', number | string>;

/** Fetches what the bank lets the customer use. If it fails, they can carry on. */
export function fetchPrivileges(
  kinds: ListKinds = { screens: 1, interfaces: 1, controls: 1 },
  answered: BankRequest['answered'] = () => {},
): void {
  const { plugin } = fernlight;
  const customer = { appId: plugin.appId(), userId: plugin.retrieve('USERID') };
  sendOwn({
    service: 'fernlightFetchPrivilegeService',
    name: 'FetchPrivileges',
    body: { authorizationRequest: { ...customer, ...kinds } },
    answered: (answer) => {
      if (answer.status === 'success') guarded('privileges', () => keepPrivileges(kinds, answer.body));
      answered(answer);
    },
  });
}

export function keepPrivileges(kinds: ListKinds, { authorizationResponse }: Body): void {
  const { screens, interfaces, controls } = authorizationResponse;
  fernlight.data.previliges = {
    screensalwdordisalowd: kinds.screens,
    interfacesalwdordisalowd: kinds.interfaces,
    controlsalwdordisalowd: kinds.controls,
    screens: [screens ?? []].flat(),
    interfaces: [interfaces ?? []].flat(),
    controls: [controls ?? []].flat(),
  };
}

/**
 * Ends the session at the bank, and after its answer on the phone. If no answer comes, `unheard` runs; without it, the
 * customer is told and stays logged in. `ended` runs first, in any case.
 */
function logout(unheard?: () => void, ended?: () => void): void {
  const { plugin, server } = fernlight;
  server.clearAuditDetails();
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
    answered: ({ status }) => endLogout(status, unheard),
    unsent: unheard,
    ended,
  });
}

/** The app starts over once the bank has answered, even with a refusal. The next session needs a nonce of its own. */
export function endLogout(status: string, unheard?: () => void): void {
  const { plugin, server, util } = fernlight;
  if (status === 'servererror') {
    endBusy();
    // The session goes on at the bank, so the customer must see that they are still logged in.
    if (unheard) unheard();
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

/** Without a nonce, the next request fetches one first. */
function refreshServerNonceFailure(): void {
  fernlight.server.appSecToken = '';
}

const server = {
  logout,
  // It may come when the next customer has logged in: nothing waits for it.
  refreshServerNonceSuccess: (): void => {},
  refreshServerNonceFailure,
};
publish(fernlight.server, server);
Object.defineProperty(fernlight.server, 'loginStatus', { get: isLoggedIn });
declare module '../namespace.ts' {
  interface Server extends Published<typeof server> {
    /** The result of `isLoggedIn` for the container. */
    readonly loginStatus: boolean;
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

import { guarded } from '../../runtime/hooks.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { markLogin } from '../../runtime/server/mark.ts';
import { sendOwn } from '../../runtime/server/send.ts';
import { fetchPrivileges, sendLogin } from '../../runtime/server/session.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { update } from '../../runtime/update.ts';
import { answerTo, type ServerCallback } from './callServer.ts';
import { pageNow } from './page.ts';

/*
 * The bank's own services, as apps and containers know them. Each sends one record and hands the answer to its callback.
 */

type Callback = ServerCallback | null;
type Flag = 0 | 1 | '0' | '1';

function loginProcess(
  userId: string,
  pin: string,
  isRepeated: string,
  callback?: Callback,
  isBiometric?: string,
): void {
  const service = isRepeated === 'Y' ? 'fernlightReLoginRequest' : 'fernlightAuthenticationRequest';
  const recording = retrieve('isVoiceBiometric') === 'Y' ? retrieve('VoiceBiometricFilename') : undefined;
  const login = { userId, pin, isBiometric: isBiometric === 'Y', recording };
  sendLogin(login, { answered: answerTo(callback, 'Login', 'Login') }, service);
}

/** Takes the answer to a login that the container made itself. */
function loginProcessCallBack(...answer: Parameters<ServerCallback>): void {
  const [, , status, , body] = answer;
  if (status === 'servererror') {
    fernlight.util.displayMessage('VYL-SVR-ERR');
    return;
  }
  const loginStatus = body?.loginResponse?.status ?? 'false';
  markLogin(loginStatus === 'true');
  store('loginStatus', loginStatus);
  store('SERVER.CANPROCEED', loginStatus);
  guarded('login', () => fernlight.server.loginCallBackUserFucntion?.(...answer));
}

function fetchPrivilegeDetails(screens: Flag, interfaces: Flag, controls: Flag, callback?: Callback): void {
  const name = 'FetchPrivileges';
  fetchPrivileges({ screens, interfaces, controls }, answerTo(callback, name, name));
}

function changePassword(
  userId: string,
  old: string,
  fresh: string,
  confirmed: string,
  callback?: Callback,
): void {
  if (fernlight.val.validatePassword(userId, old, fresh, confirmed)) {
    changeUserPassword(userId, old, fresh, callback);
  }
}

function changeUserPassword(userId: string, old: string, fresh: string, callback?: Callback): void {
  const { plugin } = fernlight;
  const name = 'fernlightChangePassword';
  const changePasswordRequest = {
    appId: plugin.appId(),
    deviceId: plugin.deviceId(),
    userId,
    sysDate: plugin.retrieve('PLUGIN.LOGINTIMESTAMP'),
    pin: old,
    hashKey1: plugin.hashKey1(),
    hashKey2: plugin.hashKey2(),
    newPassword: fresh,
  };
  const callId = 'changePassword';
  const body = { changePasswordRequest };
  const answered = answerTo(callback, callId, name);
  sendOwn({ service: name, name, reply: '', callId, body, page: pageNow('N'), answered });
}

/** By operation: the service, its request, the record in that, and the fields that callers give in this order. */
const smallServices = {
  validateOTP: 'fernlightValidateOTP OTP validateOtpRequest otp',
  validateandProcessOTP:
    'fernlightValNProcessIface ValidateProcessIfaceOTP validateNProcessRequest RefNo otp',
  fetchBeaconDetails: 'fernlightFetchBeaconDetails BeaconFetch fernlightBeaconFetchRequest appId',
  insertBeaconDetails: 'fernlightInsertBeacon BeaconInsert fernlightBeaconInsertRequest appId deviceId',
  updateBeaconDetails: 'fernlightUpdateBeaconDetails BeaconUpdate fernlightBeaconUpdateRequest id status',
};

for (const [operation, names] of Object.entries(smallServices)) {
  const [service, name, record, ...fields] = names.split(' ');
  const send = (...given: unknown[]): void => {
    const values = Object.fromEntries(fields.map((field, index) => [field, given[index]]));
    ask(service, name, { [record]: values }, given[fields.length] as Callback);
  };
  publish(fernlight.server, { [operation]: send });
}

function ask(service: string, name: string, body: object, callback?: Callback): void {
  sendOwn({ service, name, body, page: pageNow('N'), answered: answerTo(callback, name, name) });
}

function forgotPassword(email1: string, phone1: string, password: string, callback?: Callback): void {
  const { plugin } = fernlight;
  const customer = { appId: plugin.appId(), userId: plugin.retrieve('USERID') };
  const fernlightForgotPasswordRequest = { ...customer, email1, phone1, password };
  ask('fernlightForgotPassword', 'ForgotPassword', { fernlightForgotPasswordRequest }, callback);
}

function fetchAugumentedRealityDetails(fetchARDetails: object, callback?: Callback): void {
  update(fetchARDetails, { appId: fernlight.plugin.appId() });
  ask('fernlightFetchARDetails', 'FetchARDetails', { fetchARDetails }, callback);
}

function interfaceAuthorization(ids: string, callback?: Callback): void {
  const interfaces = ids.split(',').map((interfaceId) => ({ interfaceId }));
  authorize('fernlightInterfaceAuthRequest', { authRequest: { interfaces } }, callback);
}

function screenAuthorization(ids: string, userId: string, callback?: Callback): void {
  const screens = ids.split(',').map((screenId) => ({ screenId }));
  authorize('fernlightScreenAuthRequest', { userId, authRequest: { screens } }, callback);
}

function authorize(service: string, body: object, callback?: Callback): void {
  fernlight.server.callServer(service, '', 'N', JSON.stringify(body), 'N', '', false, callback);
}

const server = {
  loginProcess,
  reLogin: (userId: string, pin: string, callback?: Callback, isBiometric?: string): void =>
    loginProcess(userId, pin, 'Y', callback, isBiometric),
  loginProcessCallBack,
  fetchPrivilegeDetails,
  changePassword,
  changeUserPassword,
  forgotPassword,
  fetchAugumentedRealityDetails,
  interfaceAuthorization,
  screenAuthorization,
};
publish(fernlight.server, server);
declare module '../../runtime/store.ts' {
  interface Stored {
    /** "Y" before a login by voice, with the name of the recording. */
    isVoiceBiometric: 'Y' | 'N';
    VoiceBiometricFilename: string;
  }
}
declare module '../../runtime/namespace.ts' {
  interface Server extends Published<typeof server> {
    loginCallBackUserFucntion?: ServerCallback;
  }
}

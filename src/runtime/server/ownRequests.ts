import { fernlight, publish } from '../namespace.ts';
import { isNull } from '../values.ts';
import type { ServerCallback, ServerRequest } from './request.ts';

/** A request that the runtime makes itself, whatever the screen holds. */
interface OwnRequest {
  service: string;
  /** Left out for the current screen. */
  screenId?: string;
  /** The request's name, also used for the reply and the call id unless they differ. */
  name: string;
  reply?: string;
  callId?: string;
  body: object;
  header?: object;
  /** "Y" shows a good reply in the screen. */
  paint?: 'Y' | 'N';
  callback?: ServerCallback | null;
}

/** Sends a request of the runtime. Its reply always renews the key that the next request carries. */
export function sendOwn({
  service,
  screenId,
  name,
  reply = name,
  callId = name,
  body,
  header,
  paint = 'N',
  callback,
}: OwnRequest): void {
  const { data, server } = fernlight;
  const envelope = {
    fernlightHeader: { ...server.getHeader(service, screenId ?? data.scrid), ...header },
    fernlightBody: body,
  };
  server.serverCallCounter += 1;
  server.postRequest(name, reply, envelope, paint, callId, false, callback ?? null);
}

declare module '../store.ts' {
  interface Stored {
    /** "Y" for a login by voice, with the name of the recording. */
    isVoiceBiometric: 'Y' | 'N';
    VoiceBiometricFilename: string;
    VoiceAuthType: string;
  }
}

type Flag = 0 | 1 | '0' | '1';

/** The logins by their order. Their bodies hold PINs, which nothing here may keep. */
const logins = new WeakMap<object, number>();
let latestLogin = 0;

/** Whether another login has followed. The answer to this one no longer counts then. */
export const isFormerLogin = ({ envelope }: ServerRequest): boolean =>
  (logins.get(envelope.fernlightBody) ?? latestLogin) < latestLogin;

function loginProcess(
  userId: string,
  pin: string,
  isRepeated: string,
  callback?: ServerCallback | null,
  isBiometric?: string,
): void {
  const { plugin } = fernlight;
  const service = isRepeated === 'Y' ? 'fernlightReLoginRequest' : 'fernlightAuthenticationRequest';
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
    ...(isNull(isBiometric) ? {} : { isBiometric }),
    ...(plugin.retrieve('isVoiceBiometric') === 'Y' && {
      isVoiceBiometric: 'Y',
      VoiceBiometricFilename: plugin.retrieve('VoiceBiometricFilename'),
      VoiceAuthType: plugin.retrieve('VoiceAuthType'),
    }),
  };
  const body = { loginRequest };
  latestLogin += 1;
  logins.set(body, latestLogin);
  sendOwn({
    service,
    screenId: 'login',
    name: 'Login',
    reply: 'Login_Res',
    body,
    callback,
  });
}

/** Logs in with what the phone knows of a registered customer. */
function reLogin(userId: string, pin: string, callback?: ServerCallback | null, isBiometric?: string): void {
  fernlight.server.loginProcess(userId, pin, 'Y', callback, isBiometric);
}

function fetchPrivilegeDetails(
  screens: Flag,
  interfaces: Flag,
  controls: Flag,
  callback?: ServerCallback | null,
): void {
  const authorizationRequest = { ...sender(), screens, interfaces, controls };
  sendOwn({
    service: 'fernlightFetchPrivilegeService',
    name: 'FetchPrivileges',
    body: { authorizationRequest },
    callback,
  });
}

const sender = () => ({ appId: fernlight.plugin.appId(), userId: fernlight.plugin.retrieve('USERID') });

function changePassword(
  userId: string,
  old: string,
  fresh: string,
  confirmed: string,
  callback?: ServerCallback | null,
): void {
  const { server, val } = fernlight;
  if (val.validatePassword(userId, old, fresh, confirmed)) {
    server.changeUserPassword(userId, old, fresh, callback);
  }
}

function changeUserPassword(
  userId: string,
  old: string,
  fresh: string,
  callback?: ServerCallback | null,
): void {
  const { plugin } = fernlight;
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
  sendOwn({
    service: 'fernlightChangePassword',
    name: 'fernlightChangePassword',
    reply: '',
    callId: 'changePassword',
    body: { changePasswordRequest },
    callback,
  });
}

/** The small services: each sends one record and hands the reply to its caller. */
function ask(service: string, name: string, body: object, callback?: ServerCallback | null): void {
  sendOwn({ service, name, body, callback });
}

const smallServices = {
  validateOTP: (otp: string, callback?: ServerCallback): void =>
    ask('fernlightValidateOTP', 'OTP', { validateOtpRequest: { otp } }, callback),
  validateandProcessOTP: (RefNo: string, otp: string, callback?: ServerCallback): void =>
    ask(
      'fernlightValNProcessIface',
      'ValidateProcessIfaceOTP',
      { validateNProcessRequest: { RefNo, otp } },
      callback,
    ),
  forgotPassword: (email1: string, phone1: string, password: string, callback?: ServerCallback): void =>
    ask(
      'fernlightForgotPassword',
      'ForgotPassword',
      { fernlightForgotPasswordRequest: { ...sender(), email1, phone1, password } },
      callback,
    ),
  fetchBeaconDetails: (appId: string, callback?: ServerCallback): void =>
    ask('fernlightFetchBeaconDetails', 'BeaconFetch', { fernlightBeaconFetchRequest: { appId } }, callback),
  insertBeaconDetails: (appId: string, deviceId: string, callback?: ServerCallback): void =>
    ask(
      'fernlightInsertBeacon',
      'BeaconInsert',
      { fernlightBeaconInsertRequest: { appId, deviceId } },
      callback,
    ),
  updateBeaconDetails: (id: string, status: string, callback?: ServerCallback): void =>
    ask(
      'fernlightUpdateBeaconDetails',
      'BeaconUpdate',
      { fernlightBeaconUpdateRequest: { id, status } },
      callback,
    ),
  fetchAugumentedRealityDetails: (fetchARDetails: object, callback?: ServerCallback): void =>
    ask(
      'fernlightFetchARDetails',
      'FetchARDetails',
      { fetchARDetails: Object.assign(fetchARDetails, { appId: fernlight.plugin.appId() }) },
      callback,
    ),
};

function interfaceAuthorization(ids: string, callback?: ServerCallback): void {
  const interfaces = ids.split(',').map((interfaceId) => ({ interfaceId }));
  authorize('fernlightInterfaceAuthRequest', { authRequest: { interfaces } }, callback);
}

function screenAuthorization(ids: string, userId: string, callback?: ServerCallback): void {
  const screens = ids.split(',').map((screenId) => ({ screenId }));
  authorize('fernlightScreenAuthRequest', { userId, authRequest: { screens } }, callback);
}

function authorize(service: string, body: object, callback?: ServerCallback): void {
  fernlight.server.callServer(service, '', 'N', JSON.stringify(body), 'N', '', false, callback);
}

const server = {
  loginProcess,
  reLogin,
  fetchPrivilegeDetails,
  changePassword,
  changeUserPassword,
  ...smallServices,
  interfaceAuthorization,
  screenAuthorization,
};
publish(fernlight.server, server);
type Published = typeof server;
declare module '../namespace.ts' {
  interface Server extends Published {}
}

import { fernlight, publish } from '../runtime/namespace.ts';
import { type OutsideText, retrieve, retrieveNamed, store } from '../runtime/store.ts';
import { asText, isNull } from '../runtime/values.ts';
import { isNamed } from './checks.ts';
import { askContainer } from './container.ts';

type Fact = () => string;

const fromContainer =
  (member: string): Fact =>
  () =>
    askContainer(member);

/** Requests carry these facts. An unknown one is sent as the empty text, not as a missing field. */
const fromStore =
  (key: OutsideText, whenEmpty = ''): Fact =>
  () =>
    retrieve(key) || whenEmpty;

const fromSetting =
  (key: string): Fact =>
  () =>
    askContainer('getSettingsValue', key);

const storedElse =
  (key: OutsideText, otherwise: Fact): Fact =>
  () =>
    retrieve(key) || otherwise();

const decimalSeparator = fromSetting('DECIMALSEPARATOR');

/** The app's own theme, for containers that don't name any. */
const ownTheme = 'QZR';

function getCurrentTheme(): string {
  return fromSetting('THEME')() || retrieve('THEME') || ownTheme;
}

function userDateTimeFormat(): string {
  const format = retrieve('DATETIMEFORMAT');
  return isNull(format) || format === 'null' || format === 'default' ? 'dd-MMM-yyyy HH-mm-ss' : format;
}

/** The local time as the audit records have it: "2026-01-31 09:07:04.005". */
function sysDateTime(): string {
  const now = new Date();
  const pad = (value: number, width = 2) => String(value).padStart(width, '0');
  const date = `${now.getFullYear()}-${pad(now.getMonth() + 1)}-${pad(now.getDate())}`;
  const time = `${pad(now.getHours())}:${pad(now.getMinutes())}:${pad(now.getSeconds())}`;
  return `${date} ${time}.${pad(now.getMilliseconds(), 3)}`;
}

/** With the device-id mode the container makes the OTP and says when the login began. */
function generateOTP(userId: string, pin: string): string {
  if (retrieve('OTPFLAG') !== '#DeviceId') return pin;
  const [otp, loginTime = ''] = askContainer('getOTP', userId, pin).split('#');
  store('PLUGIN.LOGINTIMESTAMP', loginTime);
  return otp;
}

/** The installed version of another app. The container writes it into the store. */
function getCurrentVersion(appName: string): string {
  if (!isNamed(appName)) return '';
  askContainer('currentVersion', appName);
  return asText(retrieveNamed(appName));
}

const plugin = {
  appId: fromStore('PLUGIN.APPID'),
  deviceId: fromStore('PLUGIN.DEVICEID'),
  hashKey1: fromStore('PLUGIN.HASHKEY1'),
  hashKey2: fromStore('PLUGIN.HASHKEY2'),
  uniqueDeviceId: fromStore('PLUGIN.HASHKEY1'),
  userId: fromStore('USERID'),
  debugReqd: fromStore('DEBUGREQUIRED', 'N'),
  auditReqd: fromStore('AUDITLOGREQUIRED', 'N'),
  otpRequired: fromStore('OTPFLAG'),
  upgradeRequired: (): boolean => retrieve('UPDATEREQUEST') === 'Y',
  getAppversion: fromContainer('getAppVersion'),
  deviceType: fromContainer('getDeviceType'),
  getDevice: fromContainer('getDevice'),
  getAndroidversion: fromContainer('getBuildversion'),
  getUUID: fromContainer('getUUID'),
  serverToken: fromContainer('getServerToken'),
  getPPI: storedElse('SCREENPPI', fromContainer('getPPI')),
  getScreenSize: storedElse('SCREENSIZE', fromContainer('getScreenSize')),
  getWifiStrength: fromContainer('wifiStrength'),
  isAnimationSupported: fromContainer('isAnimationSupported'),
  firstPage: fromContainer('getFirstPage'),
  language: fromSetting('LANGUAGE'),
  numberMask: fromSetting('NUMBERMASK'),
  userDateFormat: fromSetting('DATEFORMAT'),
  decimalSeparator,
  thousandSeparator: (): string => (decimalSeparator() === '.' ? ',' : '.'),
  userTimeFormat: fromSetting('TIMEFORMAT'),
  userDateTimeFormat,
  widgetDateFormat: (): string => 'yyyy-MM-dd',
  getCurrentTheme,
  image: (fileName: string): string => `styles/${getCurrentTheme()}/img/${fileName}`,
  getPreference: (key: string): string => askContainer('getSettingsValue', key),
  getBase64Code: (fileName: string): string => asText(retrieveNamed(`${fileName}_image`)),
  getCurrentVersion,
  sysDateTime,
  generateOTP,
};
publish(fernlight.plugin, plugin);
declare module '../runtime/namespace.ts' {
  interface Plugin extends Published<typeof plugin> {}
}

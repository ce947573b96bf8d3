import { fernlight } from '../runtime/namespace.ts';
import {
  bothNames,
  cameraChecks,
  type FieldCheck,
  type Fields,
  locationChecks,
  successName,
  validators,
} from './checks.ts';
import { uploadFields, uploadHeader } from './transfers.ts';

/** One service of the phone: the container's member for it, and the steps between a screen and that member. */
export interface Operation {
  member: string;
  /** Refuses anything that isn't a record. */
  onlyRecords?: boolean;
  checks?: FieldCheck[];
  /** Adds fields to the request before it is sent. */
  adds?: (request: Fields) => Fields;
  /** Texts that the member takes before and after the request. */
  mode?: string;
  more?: () => string;
}

const success = { checks: successName };
const both = { checks: bothNames };
const action = (name: string) => ({ adds: () => ({ action: name }) });
const dateFormat = () => fernlight.user.dateformat;

function keptPicture({ action, fileOverwrite = 'Y' }: Fields): Fields {
  return action === 'srcUrl' || action === 'save' ? { fileOverwrite } : {};
}

/** Databases, the secure store and ciphers. */
const storage = {
  executeSql: { member: 'storagePlugin', ...success },
  storeCredentialSecurely: { member: 'storeCredentialSecurely', ...action('storeCredentialSecurely') },
  storeSecurely: { member: 'storeSecurely', ...action('storeSecurely') },
  retrieveSecurely: { member: 'retrieveSecurely', ...action('retrieveSecurely') },
  refreshServerNonce: { member: 'refreshServerNonce' },
  encryptData: { member: 'encryptData', ...success },
  decryptData: { member: 'decryptData', ...success },
  fileEncrypt: { member: 'fileEncrypt', checks: validators.validateFileEncDesc },
  fileDecrypt: { member: 'fileDecrypt', checks: validators.validateFileEncDesc },
} as const;

const files = {
  saveBase64ToPdf: { member: 'saveBase64ToPdf' },
  saveBase64ToFile: { member: 'saveBase64ToFile' },
  openFile: { member: 'fileOpen', ...success },
  filebrowser: { member: 'browserPlugin' },
  fileToBase64: { member: 'fileToBase64' },
  getfileSize: { member: 'getfileSize' },
  fileCreate: { member: 'fileCreate', ...success },
  fileContent: { member: 'fileContent', ...success },
  fileDelete: { member: 'fileDelete', ...success },
  docScanner: { member: 'docScanner' },
  saveReport: { member: 'savereport' },
  startDownloadNotifier: { member: 'startDownloadNotifier', ...action('start') },
  stopDownloadNotifier: { member: 'stopDownloadNotifier', ...action('stop') },
  sendFileToServer: {
    member: 'uploadToServer',
    ...success,
    adds: uploadFields('N'),
    more: uploadHeader('fernlightUploadFileWS'),
  },
  uploadFile: {
    member: 'uploadToServer',
    ...success,
    adds: uploadFields('Y'),
    more: uploadHeader('fernlightUploadFile'),
  },
} as const;

const cameraAndCodes = {
  camera: { member: 'startCameraUsingApi', checks: cameraChecks, adds: keptPicture },
  startBarcodeScan: { member: 'barcodeScanner', mode: 'START', ...both },
  barcode: { member: 'barcodeScanner', mode: 'START', ...both },
  stopBarcodeScan: { member: 'barcodeScanner', mode: 'STOP', ...both },
  barcodeFromGallery: { member: 'barcodeScanFromGallery', mode: 'PHOTO', ...both },
  barcodeGen: { member: 'barcodeGen' },
  generateBarCode: { member: 'generateBarCode' },
} as const;

const places = {
  startUpdatingLocation: { member: 'startGpsLocationListener', onlyRecords: true, checks: locationChecks },
  stopUpdatingLocation: { member: 'stoptGpsLocationListener', onlyRecords: true, ...both },
  getLocation: { member: 'getPresentLatLong' },
  checkGpsStatus: { member: 'checkGpsStatus' },
  checkAndRedirectGPS: { member: 'checkAndRedirectGPS' },
  loadMap: { member: 'launchMap' },
  drivingDirection: { member: 'routeMap', checks: validators.validaterouteplugin },
  locationSelector: { member: 'selectArea', checks: validators.validateareaselector },
  geofencing: { member: 'geoFencing', checks: validators.validategeofencing },
} as const;

const people = {
  contactSearch: { member: 'contactSearchOperation', ...success },
  contactAdd: { member: 'contactAddOperation', ...success },
  contactEdit: { member: 'contactEditOperation', ...success },
  contactDelete: { member: 'contactDeleteOperation', ...success },
  fetchContact: { member: 'fetchContact' },
  getCallLogs: { member: 'getCallLogs' },
  sendSMSBySId: { member: 'sendSMSBySId' },
  smsSend: { member: 'sendSms' },
} as const;

const device = {
  getSubscriptionInfo: { member: 'getSubscriptionInfo' },
  checkSIMAvailability: { member: 'checkSIMAvailability' },
  checkSIMDetails: { member: 'checkSIMDetails' },
  stopSIMDetailsListener: { member: 'stopSIMDetailsListener', ...action('STOP') },
  getSimStatus: { member: 'getSimStatus' },
  getAirplaneMode: { member: 'getAirplaneMode' },
  serialNum: { member: 'serialNum' },
  biometricAvailability: { member: 'biometricAvailability' },
  biometricAuth: { member: 'biometricAuth' },
  scanFinger: { member: 'scanFinger' },
  device: { member: 'getDeviceInformation', onlyRecords: true, ...both },
  currentLocale: { member: 'getDeviceLocale', onlyRecords: true, ...both },
  getIP: { member: 'getIP' },
  startNetworkListener: { member: 'monitorNetwork', ...action('start') },
  stopNetworkListener: { member: 'monitorNetwork', ...action('stop') },
} as const;

const soundAndSensors = {
  audio: { member: 'startAudioPlugin', ...success },
  voice: { member: 'speechToText' },
  accelerometerStart: { member: 'startAccelerometer', ...success },
  accelerometerStop: { member: 'stopAccelerometer', onlyRecords: true, ...both },
  compassStart: { member: 'startCompassListener', ...success },
  compassStop: { member: 'stopCompassListener' },
  startGesture: { member: 'gestureSupportStart' },
  stopGesture: { member: 'gestureSupportStop' },
  vibrate: { member: 'Vibrate', checks: validators.validatevibrate },
  signaturePad: { member: 'captureSignature', checks: validators.validateSignature },
  setRingtone: { member: 'setRingtone' },
  lockRotation: { member: 'lockScreenRotation', ...success },
  unlockRotation: { member: 'unLockScreenRotation', ...success },
  multiviewOpen: { member: 'multiviewOpen', ...success },
  multiviewClose: { member: 'multiviewClose', ...success },
  calendar: { member: 'calendarPlugin', ...success, more: dateFormat },
  deleteCalendarEvent: { member: 'calendarEventDelete', more: dateFormat },
  startBeacon: { member: 'beaconMonitering', mode: 'START' },
  stopBeacon: { member: 'beaconMonitering', mode: 'STOP' },
  startAugReality: { member: 'startAugReality' },
  sendNFC: { member: 'sendNFC' },
  receiveNFC: { member: 'receiveNFC' },
  stopNFC: { member: 'stopNFC' },
} as const;

/** Notifications, links, web pages and the life of the app itself. */
const app = {
  startNotificationListener: { member: 'startNotificationListener', ...action('STARTLISTENER') },
  stopNotificationListener: { member: 'stopNotificationListener', ...action('STOPLISTENER') },
  startUniversalLinkListener: { member: 'startUniversalLinkListener', ...action('STARTLISTENER') },
  stopUniversalLinkListener: { member: 'stopUniversalLinkListener', ...action('STOPLISTENER') },
  shownotification: { member: 'showPushMessages' },
  deletenotification: { member: 'deletePushMessages' },
  launchWebview: { member: 'launchWebview' },
  openUrl: { member: 'openBrowser' },
  openWhatsAppWindow: { member: 'openWhatsApp' },
  nativeShare: { member: 'nativeShare' },
  startTimer: { member: 'appIdleTimeout' },
  stopTimer: { member: 'stopIdleTimeout' },
  controlEvent: { member: 'overrideEventsDefault' },
  inAppReview: { member: 'inAppReviewAndRating' },
  upgradeApp: { member: 'upgradeApp', checks: validators.validateupgradeApp },
  getInstructions: { member: 'appInstructions', checks: validators.validategetInstructions },
  isAppTokenSet: { member: 'isContainerLoaded' },
  checkAppAvailability: { member: 'appAvailability' },
  startAppSwitchListener: { member: 'startAppSwitchListener' },
  stopAppSwitchListener: { member: 'stopAppSwitchListener' },
  log: { member: 'logRuntimeDebugMsg' },
  upiPayment: { member: 'upiPayment' },
  /** Actions of the container's extension service, chosen by `action`. */
  nativeServiceExt: { member: 'nativeServiceExt' },
} as const;

export const operations = {
  ...storage,
  ...files,
  ...cameraAndCodes,
  ...places,
  ...people,
  ...device,
  ...soundAndSensors,
  ...app,
} satisfies Record<string, Operation>;

export type OperationName = keyof typeof operations;

import type { Fields } from './checks.ts';

/** Names of published functions that the phone calls with its answer. */
export interface Callbacks {
  successCallback?: string;
  failureCallback?: string;
}

export interface Refusal {
  errorCode?: string;
  errorMessage?: string;
  errorDescription?: string;
}

export interface SqlRequest {
  id: string;
  databaseName: string;
  /** A whole statement, or "SELECT", "DELETE" or "UPDATE" with the members below. */
  executeQuery: string;
  tableName?: string;
  columns?: string | string[];
  /** The condition. Every value in it, and in a whole statement, is a "?" mark. */
  selection?: string;
  whereClause?: string;
  /** The values of the "?" marks, in order. */
  selectionArgs?: SqlValue[];
  setValue?: string;
}

export type SqlValue = string | number | null;

export interface SimCard {
  displayName: string;
  icc_id: string;
  imei: string;
  slot: number | string;
  /** Some phones call their first one 0. */
  subscriptionId: string | number;
}

interface Sms {
  phoneNo: string;
  message: string;
  time?: string;
}

export interface SmsReport {
  isAndroid10Above?: boolean;
  status_code?: string;
  iOS_VERSION?: string;
  UPI_STATUS?: string | number | null;
}

/** In decimal degrees. */
export interface Position {
  latitude: string | number;
  longitude: string | number;
}

type Service<Request, Reply> = { request: Request; reply: Reply };
// biome-ignore lint/complexity/noBannedTypes: such a request has nothing but the callbacks.
type Nothing = {};

/** What `askPhone` sends to the phone's services, and what screens read from the answers. */
export interface AskedServices {
  executeSql: Service<SqlRequest, { sqlResult: string | Fields[] }>;
  storeCredentialSecurely: Service<{ userId: string; password: string; isBiometric?: string }, Nothing>;
  decryptData: Service<{ id: string; key: string; stringToDecrypt: string }, { decryptedString: string }>;

  saveBase64ToPdf: Service<
    {
      base64: string;
      extension: string;
      fileName: string;
      filePath: string;
      saveInDownloads?: true;
      isCustom?: 'Y';
    },
    { filePath: string }
  >;
  openFile: Service<{ directory: string; fileName: string; filePath?: string }, Nothing>;
  filebrowser: Service<
    { fileCategory: string; filter: string; location: string; openFile: string; fileName?: string },
    { filePath: string; fileSize: string | number }
  >;
  fileToBase64: Service<{ filePath: string }, { baseString: string }>;
  getfileSize: Service<{ filePath: string }, { fileSize: string | number }>;
  sendFileToServer: Service<
    { filePath: string; fileName?: string; fileOverride?: 'Y'; destination?: string },
    Nothing
  >;

  camera: Service<
    {
      action: string;
      sourceType?: string;
      fileName?: string;
      htmlId?: string;
      fileOverwrite?: string;
      compressionLevel?: string | number;
      targetHeight?: string | number;
      targetWidth?: string | number;
      zoom?: string;
      crop?: string;
      flash?: string;
      openNativeCamera?: string;
    },
    { path: string; encodedImage: string }
  >;
  stopBarcodeScan: Service<Nothing, Nothing>;
  /** Android wants the picture's path in `filePath`, iOS in `imagePath`. */
  barcodeFromGallery: Service<{ filePath?: string; imagePath?: string }, { decodedData: string }>;
  barcodeGen: Service<{ message: string }, { encodedImage: string }>;
  generateBarCode: Service<
    { message: string; inputString: string; base64: string; destinationPath: string; fileName: string },
    { encodedImage: string }
  >;

  startUpdatingLocation: Service<
    { periodicity?: string; distanceInterval?: string; timeInterval?: string },
    Position
  >;
  stopUpdatingLocation: Service<Nothing, Nothing>;
  getLocation: Service<Nothing, Position>;

  contactSearch: Service<{ searchCriteria: Fields }, { contacts: Fields[] }>;
  fetchContact: Service<Nothing, { name: string; phoneno: string[] }>;

  getSubscriptionInfo: Service<Nothing, SimCard[] | Refusal>;
  checkSIMAvailability: Service<Nothing, { SIM_AVAILABLE: string; simDetails: SimCard[] }>;
  getSimStatus: Service<{ slot: string | number }, { status: string; SimStatus: string }>;
  getAirplaneMode: Service<Nothing, { status: string; AirplaneMode: 'ON' | 'OFF' }>;

  biometricAvailability: Service<Nothing, { biometricStatus: string }>;
  device: Service<Nothing, { osVersion: string; connectionType: string }>;
  getIP: Service<Nothing, { ip: string }>;
  audio: Service<
    { action: string; location: string; fileName: string; base64?: string },
    /** Android names a saved recording in `fileName`, iOS in `filePath`. */
    { filePath: string; fileName?: string }
  >;

  launchWebview: Service<
    {
      URL: string;
      titleText: string;
      showAlert: 'YES' | 'NO';
      alertMsg: string;
      cancelButton?: 'Y' | 'N';
      cancelButtonCallback?: string;
      backButton?: string;
      isCloseWebAPICB?: string;
      postData?: Record<string, string>;
    },
    { URL: string; response?: string; baseString?: string }
  >;
  openUrl: Service<{ url: string }, Nothing>;
  openWhatsAppWindow: Service<{ phoneNumber: string; text: string }, Nothing>;
  inAppReview: Service<Nothing, Nothing>;
  stopAppSwitchListener: Service<Nothing, Nothing>;
  /** Which keys and events of the phone come to the app: "on", "off" or unchanged. */
  controlEvent: Service<Record<string, 'on' | 'off' | ''>, Nothing>;

  /** Each action has fields of its own. */
  nativeServiceExt: Service<Fields, Fields>;
  upiPayment: Service<Fields, Fields>;
}

/** The same for services that call published functions. Those that aren't listed take any fields. */
export interface Services extends AskedServices {
  refreshServerNonce: Service<Nothing, { uniqueId: string; serverNonce: string }>;
  sendSMSBySId: Service<Sms & { subscriptionId: string | number }, SmsReport>;
  smsSend: Service<Sms & { type: 'BG' | 'UI' }, SmsReport>;
  startTimer: Service<{ appIdleTime: string; reminderTimeout: string }, { message: string }>;
}

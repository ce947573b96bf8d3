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

/**
 * What screens send to the phone's services, and what they read from the answers. Services that aren't listed take any
 * fields.
 */
export interface Services {
  executeSql: Service<SqlRequest, { sqlResult: string | Fields[] }>;
  storeCredentialSecurely: Service<{ userId: string; password: string; isBiometric?: string }, Nothing>;
  refreshServerNonce: Service<Nothing, { uniqueId: string; serverNonce: string }>;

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
  getLocation: Service<Nothing, Position>;

  contactSearch: Service<{ searchCriteria: Fields }, { contacts: Fields[] }>;
  fetchContact: Service<Nothing, { name: string; phoneno: string[] }>;

  sendSMSBySId: Service<Sms & { subscriptionId: string | number }, SmsReport>;
  smsSend: Service<Sms & { type: 'BG' | 'UI' }, SmsReport>;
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
  startTimer: Service<{ appIdleTime: string; reminderTimeout: string }, { message: string }>;
  /** Which keys and events of the phone come to the app: "on", "off" or unchanged. */
  controlEvent: Service<Record<string, 'on' | 'off' | ''>, Nothing>;
}

import type { BlockParameter } from './accounts.ts';
import {
  type Answer,
  allOf,
  codes,
  meant,
  type Reason,
  reasonOf,
  remarkOf,
  type ServiceResult,
  statuses,
  technical,
} from './answers.ts';
import type { UserId } from './ids.ts';
import type { ShownPromotions } from './promotions.ts';
import type { Notice, Service } from './service.ts';

/** Settings that apply until the app is closed. */
interface AppSettings {
  EFRMCOUNTRYCODE: string;
  UnSecured_Wifi_Message: string;
  Play_Protective_Message: string;
  WhatsappBankingNumber: string;
  WhatsappBankingText: string;
  OTP_EXP_MSG: string;
  InAppUpgradeFlag: string;
  MAVROREG_SIMBIN_MOBILEDATA_ONLY: string;
  UPIREG_SIMBIN_MOBILEDATA_ONLY: string;
  UPITXN_MOBILEDATA_ONLY: string;
}

/** What a new version of the app brings. */
export interface NewFeature {
  description: string;
}

/** The bank's verdict on this version of the app, and what comes with it. */
export interface AppDetails extends Partial<AppSettings> {
  status?: string;
  error?: string;
  /** "upgrade" for a version that the bank has withdrawn. */
  result?: string;
  appstoreUrl?: string;
  upgradeMsg?: string;
  oldappversion?: string;
  newappversion?: string;
  whatsnewdata?: NewFeature[];
  BlockOutParam?: BlockParameter[];
  PromotionImage?: ShownPromotions;
  GoogleMapKey?: string;
  /** Whether the bank checks the SIMs of Android phones and iPhones, and what the customer reads without one. */
  ANDROIDSUBSCRIPTIONIDCHECKFLAG?: string;
  REGIOSSIMAVAILCHECKFLAG?: string;
  SIMNOTFOUNDALERT?: string;
}

export const checkVersion: Service<
  { AppDetails: { version: string; os: string; appId: string } },
  { AppDetailsRes?: AppDetails }
> = { name: 'PreLoginConsolidateService', callId: 'AppVerCheck' };

/** The bank's verdict on the phone's SIMs, and whether the phone must be registered again; then a text says why. */
export interface PhoneRegistration {
  ANDROIDSUBSCRIPTIONIDCHECKFLAG?: string;
  ENFORCEREREGISTERFLAG?: string;
  ANDRIODSIMSUBSCRIPTIONIDCHECKALERT?: string;
  ANDRIODENFORCEREREGISTERALERT?: string;
  /** The question before the customer's profile is deleted for that reason. */
  ANDRIODPROFILEDELETECONFALERT?: string;
}

export type RegistrationText = 'ANDRIODSIMSUBSCRIPTIONIDCHECKALERT' | 'ANDRIODENFORCEREREGISTERALERT';

/** Whether a user may still use this phone, and the limits of the session. */
export interface PhoneVerdict extends PhoneRegistration {
  status?: string;
  statusCode?: string;
  errorMessage?: string;
  IdleSessionTimeout?: string;
  PriorAlertSessionTimeout?: string;
  SessionTime?: string;
  SessionTimeCount?: string;
  /** The texts that interrupt a long session. */
  FirstPopUp?: string;
  SecondPopUp?: string;
  ThirdPopup?: string;
  PrivacyPolicy_URL?: string;
}

export const checkLoginPhone: Service<
  { type?: string; DeregisteredDevice: object; simDtls?: unknown; losSimDtls?: unknown },
  PhoneVerdict
> = { name: 'PreLoginRegnDeregisteredDeviceCheck' };

/** Texts that a customer reads after the next login. */
export const fetchExpiryNotices: Service<
  { preloginreq: { userId: UserId; functionId: 'GetQZRRetailPriorExpiryMsg' } },
  { preloginResponse?: { status: string; QZRRetailExpriyPriorMsg?: string; QZRBothExpriyPriorMsg?: string } }
> = {
  name: 'PreLoginServices_Req',
  callId: 'PreLoginServices',
  says: ({ preloginResponse: answer }) => ({ verdict: meant(answer?.status, statuses) }),
};

/** Apps through which somebody else could watch the screen, by their names on the phone. */
export interface SharingApps {
  status?: string;
  /** "YES" for a customer who has already answered the question about them. */
  IsExist?: string;
  remoteAppPermission?: string;
  userSelectedOption?: string;
  ApplicationName?: string[];
  AndriodBundleId?: string[];
  IOSBundleId?: string[];
}

export const listSharingApps: Service<
  { RemoteShareApp: { userOption: string; userChosenAppList: string; userChosenAppAuditList: string } },
  SharingApps
> = { name: 'RemoteShare', callId: '' };

/** The customer has read that the phone isn't protected against harmful apps. */
export const reportWarning: Service<{ PlayProtectWifiConsentReq: { ServiceType: 'PLAYPROTECTCONSENT' } }> = {
  name: 'PlayProtectandUnsecureWifiConsent',
  callId: 'PLAYPROTECTCONSENT',
};

export interface Insurer {
  Subcategory: string;
  logoUrl: string;
  /** Empty or "#" if the insurer has no page. */
  siteUrl: string;
}

export const listInsurers: Service<object, { Status: string; ErrorMessage?: string; Response?: Insurer[] }> =
  {
    name: 'URLMaintenance',
    callId: 'FetchQZRBlockOutParam',
    says: ({ Status, ErrorMessage }) => ({
      verdict: meant(Status, { '0': 'success' }, 'failure'),
      notice: ErrorMessage ? ['PLQ-INFORMATION', ErrorMessage] : technical,
    }),
    failure: {
      codes: { 'VYL-FM-EX-038': ['QZR-REX-0'] },
      otherStatus: technical,
    },
  };

/** Opens an account on a page of the bank: fetches its address, and the bank's reference for the account. */
export const beginAccount: Service<
  { tbMbAosReg: { actioncode: '0' } },
  Reason & { uniqueRefNo: string; url: string }
> = {
  name: 'AosServices',
  callId: '0',
  says: (answer) => ({ verdict: answer.url ? 'success' : 'failure', ...reasonOf(answer) }),
};

/** For a doubt about a new account, which may be open all the same. Nobody is invited to open a second one. */
export const accountUnconfirmed: Notice = ['QZR-ACCOUNT-UNKNOWN'];

/** Sends the page's result. Any answer counts as a yes unless it refuses, gives a reason or is empty. */
export const finishAccount: Service<
  { tbMbAosReg: { actioncode: '1'; uniqueRefNo: string; encryptedString: string } },
  Partial<ServiceResult> & { errormessage?: string }
> = {
  name: 'AosServices',
  callId: '1',
  says(answer) {
    const said = reasonOf(answer);
    const reason = said.reason || answer.errormessage;
    const words = [meant(answer.status, statuses), meant(answer.statusCode, codes, 'failure')];
    const word = allOf(...words.filter(Boolean));
    const isOpen = word ? word === 'success' : !reason && Object.keys(answer).length > 0;
    if (isOpen) return { verdict: 'success' };
    return { ...said, verdict: 'failure', reason, notice: reason ? undefined : accountUnconfirmed };
  },
  failure: { any: accountUnconfirmed, network: accountUnconfirmed, otherStatus: accountUnconfirmed },
};

/** What the bank wants customers to agree to before they pay with the app. */
export const fetchConsent: Service<
  { DPSCONSENTReq: { Type: 'INIT'; Language?: string } },
  {
    DPSConsentRes: Answer & {
      Languages?: string[];
      /** The text, in the first language unless another was asked for. */
      DPSPaymentSecurityConsentBase64?: string;
      /** "Y" or "N". */
      DPSPaymentSecurityConsentAvail?: string;
    };
  }
> = {
  name: 'UpdateSecurityConsent',
  callId: '',
  says: ({ DPSConsentRes: answer }) => ({ verdict: meant(answer.statusCode, codes), ...remarkOf(answer) }),
};

export const sendConsent: Service<
  { DPSCONSENTReq: { Type: 'UPDATE'; Consent: 'Y' | 'N' } },
  { DPSConsentRes: Answer }
> = { name: 'UpdateSecurityConsent', callId: '' };

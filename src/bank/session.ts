import type { Answer, ServerError } from '../runtime/server/request.ts';
import type { CustomerRecord } from './accounts.ts';
import { technical } from './answers.ts';
import type { CredentialFailure } from './authorisation.ts';
import type { Enveloped } from './envelope.ts';
import type { AppDetails, PhoneRegistration } from './login.ts';
import type { Notice } from './service.ts';

/** The bank's answer to a login: why it is refused, or who has logged in and what they should know. */
export interface LoginReply extends PhoneRegistration {
  loginResponse: CredentialFailure & {
    status: string;
    userId?: string;
    userName?: string;
    lastLogin?: string;
    /** Sealed, for the phone: whose login it is. */
    addinfo?: string;
    /** The voice was refused, and not a PIN. */
    voiceRes?: object;
  };
  unsuccessfulLoginTs?: string;
  customerDetails?: Enveloped<CustomerRecord>;
  ANDRIODREREGISTERPRIORALERT?: string;
  /** Only for a version that the bank has withdrawn. */
  AppDetailsRes?: AppDetails;
  QZRRLoginExpriyPriorMsg?: string;
  DigitalConsentEnable?: string;
  autoreadenable?: string;
  customerSupportNum?: string;
  alertMsg?: string;
  EmailVerifyStatus?: string;
  KYC_COMPLIANT?: string;
  rekycmessage?: string;
  vkycmessage?: string;
  digital_rekyc_msg?: string;
  isReKycMandatory?: string;
  RekycMandatoryDtls?: {
    reKycEnforcementMessage?: string;
    reKycRedirConfMsg?: string;
    reKycPriorAlertView?: string;
    isReKycDateReached?: string;
  };
}

/** What came of a login. */
export type LoginOutcome =
  | { is: 'granted'; reply: LoginReply }
  /** The bank doesn't accept the PIN, finger, face or voice, or wants the phone registered again. */
  | { is: 'refused'; reply: LoginReply }
  /** The phone doesn't recognise the finger or the face, and hasn't asked the bank. */
  | { is: 'unrecognised' }
  /** The customer has closed the phone's question for a finger or a face. */
  | { is: 'cancelled' }
  /** The bank has withdrawn this version of the app. */
  | { is: 'outdated'; appstoreUrl?: string }
  | { is: 'failed'; notice: Notice };

interface LoginBody extends Partial<LoginReply> {
  biometric?: { result?: string };
}

/** Reads the answer to a login. Some of its states come from the phone, which has asked the customer first. */
export function readLogin({ status, errors: [error], body }: Answer): LoginOutcome {
  const { loginResponse, biometric, AppDetailsRes }: LoginBody = body ?? {};
  if (status === 'success') {
    return { is: loginResponse?.status === 'true' ? 'granted' : 'refused', reply: body };
  }
  if (status === 'false') return { is: biometric?.result === 'FAILED' ? 'unrecognised' : 'cancelled' };
  if (status === 'APP_UPGRADE' && AppDetailsRes?.result === 'upgrade') {
    return { is: 'outdated', appstoreUrl: AppDetailsRes.appstoreUrl };
  }
  if (error?.errorCode === 'PLQ-APPUPGRADE') return { is: 'outdated' };
  if (status === 'failure' || status === 'APP_UPGRADE') return { is: 'failed', notice: failureNotice(error) };
  return { is: 'failed', notice: ['PLQ-NETWORKERROR'] };
}

const sessionOver: Notice = ['PLQ-ERROR', 'Session timed out. Kindly Re-launch the application'];

/** What the bank's error codes mean at a login. */
const failures: Record<string, Notice> = {
  'VYL-FM-EX-017': ['VYL-FM-EX-017'],
  'VYL-DM-031': ['VYL-DM-031'],
  'VYL-DM-072': sessionOver,
  'VYL-DM-060': sessionOver,
  'VYL-DM-013': ['VYL-DM-013'],
  'VYL-DM-040': ['VYL-LOG-INVALID-001'],
  'VYL-SMS-EX-002': ['PLQ-ERROR', 'User is Inactive'],
};

const lockedUsers: Record<string, Notice> = {
  'User is either Locked or not active': ['VYL-DM-013'],
  'User is either Locked or Inactive. Please contact Administrator.': ['VYL-DM-USER-INACTIVEMB'],
};

const difficulties = 'We are facing technical difficulty in serving you. Please try after some time.';

function failureNotice(error?: ServerError): Notice {
  if (!error) return technical;
  const { errorCode, errorMessage = '' } = error;
  if (errorCode === 'VYL-DM-053') return ['PLQ-ERROR-001', errorMessage];
  if (errorCode === 'VYL-DM-054') return lockedUsers[errorMessage] ?? ['PLQ-ERROR-001', errorMessage];
  return failures[errorCode] ?? ['PLQ-ERROR', difficulties];
}

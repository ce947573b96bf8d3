import type { CustomerRecord } from './accounts.ts';
import type { CredentialFailure } from './authorisation.ts';
import type { Enveloped } from './envelope.ts';
import type { AppDetails, PhoneRegistration } from './login.ts';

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

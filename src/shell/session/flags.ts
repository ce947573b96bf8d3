import { bank } from '../../appconfig/bank.ts';
import type { AppDetails } from '../../bank/login.ts';
import { belongsTo } from './owners.ts';

/*
 * Marks and values that screens, timers and the container reach as plain global names. Those of a single area are
 * beside its code.
 */

declare global {
  /** The session has reached its first screen, mostly the dashboard. Until then, links wait. */
  var InLandingCrossed: boolean;
  /** How often an OTP panel lets the customer ask for another OTP, and confirm one. */
  var gNoOTPRetry: number;
  var gNoOTPConfirm: number;
  /** Both counts for the current flow. */
  var gOTPRetry: number;
  var gOTPConfirm: number;
  /** The dashboard has begun to remind the customer of what the bank needs settled. */
  var KYCPopShown: boolean;
  /** The popups of a long session: the time between two, how many are to come, whether they have begun. */
  var isTimeoutexceed: string | number;
  var isTimeoutexceedCount: string | number;
  var isTimeoutexceeddone: boolean;
  /** The rating of the app: whether the dashboard asks for it, in which flow, and the outcome. */
  var feedbackSuccess: boolean;
  var isRateUs: boolean;
  var logoutrateus: boolean;
  var submitbtnclicked: boolean;
  var cancelbtnclicked: boolean;

  /** The app-version check of this run: whether it has answered, its reply, and its upgrade flag. */
  var isAppVersionCheckDone: boolean;
  var inAppUpgrade: { AppDetailsRes?: AppDetails };
  var inAppUpgradeFlag: string;
  var GMAPKey: string;
  var unSecuredWifiMessage: string;
  var playProtectiveMessage: string;
  var WhatsappBankingNumber: string;
  /** Said when the wait for an OTP is over. */
  var OTPVALIDITY: string;
  var WhatsappBankingText: string;
  /** The kind of biometrics that the phone has. */
  var biometricStatus: string;
  var isApplicationPaused: boolean;
  var apptoggleEnable: string;
  var gblMessageType: string;
  /** The action that waits for a link, a push notification or a promotion; empty when there is none. */
  var redirectFunctionStr: string;
}

type Flags = Partial<typeof globalThis>;

const sessionFlags = {
  InLandingCrossed: false,
  gNoOTPRetry: 3,
  gNoOTPConfirm: 3,
  gOTPRetry: 0,
  gOTPConfirm: 0,
  KYCPopShown: false,
} satisfies Flags;

const customerFlags = {
  feedbackSuccess: false,
  isRateUs: false,
  logoutrateus: false,
  submitbtnclicked: false,
  cancelbtnclicked: false,
} satisfies Flags;

const runFlags = {
  // The timers of a session clear their own marks when they end.
  isTimeoutexceed: '',
  isTimeoutexceedCount: '',
  isTimeoutexceeddone: false,
  isAppVersionCheckDone: false,
  inAppUpgrade: {},
  inAppUpgradeFlag: 'N',
  GMAPKey: '',
  unSecuredWifiMessage: '',
  playProtectiveMessage: '',
  WhatsappBankingNumber: bank.chatNumber,
  OTPVALIDITY: bank.otpValidity,
  WhatsappBankingText: 'Hi',
  biometricStatus: '',
  isApplicationPaused: false,
  apptoggleEnable: '',
  gblMessageType: '',
  redirectFunctionStr: '',
} satisfies Flags;

belongsTo('session', { globals: () => sessionFlags });
belongsTo('customer', { globals: () => customerFlags });
belongsTo('phone', { globals: () => runFlags });

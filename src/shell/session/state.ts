import { bank } from '../../appconfig/bank.ts';
import type { AccountRecord } from '../../bank/accounts.ts';
import type { PhoneVerdict } from '../../bank/login.ts';
import type { Promotion } from '../../bank/promotions.ts';
import { belongsTo } from './owners.ts';

/** The logged-in customer. */
export interface CustomerDetails {
  userId: string;
  custId: string;
  mobNo: string;
  DailingCode: string;
  eMail: string;
  otpMode: string;
  custName: string;
  DateofBirth: string;
  aadhaarNumber?: string;
  custType?: string;
  kycCompliant?: string;
  panNumber?: string;
  rekyc?: string;
}

// biome-ignore lint/suspicious/noExplicitAny: flows fill these with members that only they know.
type Open = Record<string, any>;
/** Sums by currency code. */
type Totals = Record<string, number>;

/** Registration data, and how the current user logs in. */
function registration() {
  return {
    deliveryMode: '',
    custId: '',
    mobileNo: '',
    eMail: '',
    userId: '',
    password: '',
    repassword: '',
    pin: '',
    TouchID: '',
    FPTFailCount: '' as string | number,
    VoiceAuthType: '',
    VoiceFailCount: '' as string | number,
    FACEID: '',
    FaceIDFailCount: '' as string | number,
  } as Open;
}

/** The account list by kind: one record for each currency, and what all accounts of the kind hold. */
export function noAccounts() {
  return {
    cur_acc: [] as AccountRecord[],
    tot_cur_acc_bal: {} as Totals,
    sav_acc: [] as AccountRecord[],
    tot_sav_acc_bal: {} as Totals,
    overdr_acc: [] as AccountRecord[],
    tot_overdr_acc_bal: {} as Totals,
    cashcr_acc: [] as AccountRecord[],
    tot_cashcr_acc_bal: {} as Totals,
    fixed_dep: [] as AccountRecord[],
    tot_fixed_dep_bal: {} as Totals,
    rec_dep: [] as AccountRecord[],
    tot_rec_dep_bal: {} as Totals,
    loans: [] as AccountRecord[],
    tot_loans_bal: {} as Totals,
    others: [] as AccountRecord[],
    tot_others_bal: {} as Totals,
  };
}

const sessionMembers = () => ({
  AccountList: [] as AccountRecord[],
  accounts: noAccounts(),
  custDetails: {
    userId: '',
    custId: '',
    mobNo: '',
    DailingCode: '',
    eMail: '',
    otpMode: '',
    custName: '',
    DateofBirth: '',
  } as CustomerDetails,
  custDemographics: {} as Open,
  miniStatement: { miniStmtList: [], AccDtlsResp: {} } as Open,
  regn: registration(),
  /** Screens and features that the bank has switched off, with a message each at the same position. */
  blocklistpage: [] as string[],
  blocklistmsg: [] as string[],
  /** Said if a blocked name has no message of its own. */
  blockmsg: '',
});

/** Members without a declared owner belong to the customer too. */
const customerMembers = () => ({
  SR: { accStmt: {}, branchPort: {}, updtProfDet: {} } as Open,
  sliderRow: {} as Open,
  alert: {} as Open,
  // What the bank wants said or settled after the login.
  mandateREKYC: {} as { isReKycMandatory?: string },
  Rekycmessage: '',
  vkycmessage: '',
  /** Said to customers who can't renew their KYC by Aadhaar. */
  digital_rekyc_msg: '',
  /** "N" if the customer hasn't confirmed the e-mail address yet. */
  EmailVerifyStatus: 'N',
  aadharNumber: '',
  maskedAadhaar: '',
  /** The promotions of the last login. */
  landingPromotion: [] as Promotion[],
});

const phoneMembers = () => ({
  /** The users registered on this phone. */
  addUser: { UserList: [], UserListEncCustId: [], FPTList: [], FaceIDList: [], VoiceList: [] } as Open,
  promotions: {} as Open,
  app: {} as Open,
  // What login, PIN and registration screens hand to each other before anybody is logged in.
  prelogin: {} as Open,
  Regn: {} as Open,
  passexp: {} as Open,
  unlock: {} as Open,
  deRegCheckforLoginpin: undefined as PhoneVerdict | undefined,
  preVoiceFetchList: undefined as Open | undefined,
  // What the bank says to everybody.
  Cust_Number: undefined as string | undefined,
  /** The one handle of the OTP countdowns. */
  otpinterval: undefined as ReturnType<typeof setInterval> | undefined,
  CustomerCareMobNo: bank.customerCareNumber,
  autoreadenable: bank.readsOtp,
  Vkycmessage: bank.videoKycText,
});

type Members = ReturnType<typeof sessionMembers> &
  ReturnType<typeof customerMembers> &
  ReturnType<typeof phoneMembers>;

/** What screens share about the customer and the session. Screens read and write it by name. */
export interface SharedState extends Members {
  // biome-ignore lint/suspicious/noExplicitAny: most other members are replies that one area knows.
  [member: string]: any;
}

declare global {
  var Qzr: SharedState;
}

belongsTo('session', { members: sessionMembers });
belongsTo('customer', { members: customerMembers });
belongsTo('phone', { members: phoneMembers });

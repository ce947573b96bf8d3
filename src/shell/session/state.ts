import { bank } from '../../appconfig/bank.ts';
import type { AccountRecord } from '../../bank/accounts.ts';
import type { CustomerId, UserId } from '../../bank/ids.ts';
import type { PhoneVerdict } from '../../bank/login.ts';
import type { VoiceStatus } from '../../bank/profile.ts';
import type { Promotion, ShownPromotions } from '../../bank/promotions.ts';
import type { StepAnswer } from '../../bank/registration.ts';
import type { SimRecord } from '../device/sims.ts';
import type { PersonalRecord } from '../users/demographics.ts';
import type { LoginRecord } from '../users/loginRecords.ts';
import type { PhoneUser } from '../users/userStore.ts';
import { belongsTo } from './owners.ts';

/** The logged-in customer. */
export interface CustomerDetails {
  userId: UserId;
  custId: CustomerId;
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
  /** "N", or when the KYC must be renewed. */
  rekyc?: string;
}

/** Who pays before the login, as the bank knows them. */
interface EarlyPayer {
  custId: UserId;
  custName?: string;
  custMobNo?: string;
  custEmail?: string;
  custPanNo?: string;
  custAccount?: AccountRecord[];
  mPin?: string;
  /** The payment that the accounts are unlocked for. */
  payment?: string;
}

/** Sums by currency code. */
type Totals = Record<string, number>;

/** What is known of a customer who registers or resets a PIN. After the login, only the picture counts. */
export interface Registration extends SimRecord {
  custId: UserId;
  custName: string;
  /** How the customer comes to mobile banking. */
  custType: string;
  dob: string;
  mobileNo: string;
  eMail: string;
  /** Where the bank sends an OTP. */
  deliveryMode: string;
  /** Whom the customer can ask. */
  notenum: string;
  nickName: string;
  usrImg: string;
  /** The new login PIN and MPIN, only until the bank has them. */
  password: string;
  pin: string;
  /** The customer has forgotten a PIN, and isn't registering. */
  isReset?: boolean;
  /** The bank accepts Aadhaar as a proof. */
  takesAadhaar?: boolean;
  /** Comes from a branch, and keeps the MPIN. */
  keepsMpin?: boolean;
  /** A code that allows an existing customer to use this phone: from their other phone, or from a branch. */
  codeFrom?: 'phone' | 'branch';
  /** Logins don't ask for the SIM: it is in another phone, or the customer has used an access code. */
  isWithoutSim?: boolean;
  /** The SMS that binds the phone. */
  binding: StepAnswer;
}

export const noRegistration = (): Registration => ({
  custId: '',
  custName: '',
  custType: '',
  dob: '',
  mobileNo: '',
  eMail: '',
  deliveryMode: '',
  notenum: '',
  nickName: '',
  usrImg: '',
  password: '',
  pin: '',
  binding: {},
});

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
  custDemographics: {} as Partial<PersonalRecord>,
  /** The longest period that the bank shows at once, and its first year. Empty if there is no limit. */
  statementLimits: { days: '', year: '' },
  regn: noRegistration(),
  /** Screens and features that the bank has switched off, with a message each at the same position. */
  blocklistpage: [] as string[],
  blocklistmsg: [] as string[],
  /** Said if a blocked name has no message of its own. */
  blockmsg: '',
});

/** Members without a declared owner belong to the customer too. */
const customerMembers = () => ({
  alert: {} as { message?: string },
  // What the bank wants said or settled after the login.
  mandateREKYC: {} as { isReKycMandatory?: string },
  Rekycmessage: '',
  vkycmessage: '',
  /** Said to customers who can't renew their KYC by Aadhaar. */
  digital_rekyc_msg: '',
  /** "N" if the customer hasn't confirmed the e-mail address yet. */
  EmailVerifyStatus: 'N',
  /** The promotions of the last login. */
  landingPromotion: [] as Promotion[],
});

/** Whose card the login screen selects, and which of their PINs it unlocks: 1 for the MPIN, 2 for the login PIN. */
export const nobodyLocked = () => ({ customerId: '', sliderIndex: 0, unlockType: 0 });

const phoneMembers = () => ({
  /** The users registered on this phone. */
  addUser: {
    UserList: [] as PhoneUser[],
    // How the first of them logs in without a PIN.
    FPTList: [] as LoginRecord[],
    FaceIDList: [] as LoginRecord[],
    VoiceList: [] as LoginRecord[],
  },
  promotions: {} as {
    promo1Arry?: Promotion[];
    PromoResult?: ShownPromotions;
    Isloaded?: boolean;
    IsSkip?: boolean;
    loginpromotionCompleted?: boolean;
  },
  app: {} as { islaunched?: boolean; appstoreUrl?: string; appUpdateMsg?: string },
  // What login, PIN and registration screens hand to each other before anybody is logged in.
  prelogin: { custId: '' } as EarlyPayer,
  unlock: nobodyLocked(),
  deRegCheckforLoginpin: undefined as PhoneVerdict | undefined,
  preVoiceFetchList: undefined as VoiceStatus | undefined,
  // What the bank says to everybody.
  Cust_Number: undefined as string | undefined,
  /** The one handle of the OTP countdowns. */
  otpinterval: undefined as ReturnType<typeof setInterval> | undefined,
  CustomerCareMobNo: bank.customerCareNumber,
});

type Members = ReturnType<typeof sessionMembers> &
  ReturnType<typeof customerMembers> &
  ReturnType<typeof phoneMembers>;

/** What screens share about the customer and the session. Screens read and write it by name. */
export interface SharedState extends Members {}

declare global {
  var Qzr: SharedState;
}

belongsTo('session', { members: sessionMembers });
belongsTo('customer', { members: customerMembers });
belongsTo('phone', { members: phoneMembers });

import type { AccountRecord } from './accountRecord';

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

/** What screens share about the customer and the session. Screens read and write it by name. */
export interface SharedState {
  AccountList: AccountRecord[];
  custDetails: CustomerDetails;
  blocklistpage: string[];
  blocklistmsg: string[];
  blockmsg: string;
  /** The one handle of the OTP countdowns. */
  otpinterval?: ReturnType<typeof setInterval>;
  // biome-ignore lint/suspicious/noExplicitAny: most members belong to one area, which knows their shape.
  [member: string]: any;
}

declare global {
  var Qzr: SharedState;
}

/** Members that every session starts anew. */
function sessionState(): SharedState {
  return {
    AccountList: [],
    custDetails: {
      userId: '',
      custId: '',
      mobNo: '',
      DailingCode: '',
      eMail: '',
      otpMode: '',
      custName: '',
      DateofBirth: '',
    },
    blocklistpage: [],
    blocklistmsg: [],
    blockmsg: '',
  };
}

globalThis.Qzr = sessionState();

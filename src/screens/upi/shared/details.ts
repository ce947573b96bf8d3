import type { SimRecord } from '../../../shell/device/sims';
import { belongsTo } from '../../../shell/owners';

/** One of the customer's accounts with its payment address. */
export interface LinkedAccount {
  /** The payment address, by which accounts are told apart. */
  PAYERADDR: string;
  PAYERNAME: string;
  BANKNAME: string;
  MASKEDACCNO: string;
  ACCOUNT_IFSC: string;
  ACCOUNT_ACNUM: string;
  MOBILE_MOBNUM: string;
  BANKIMAGECODE: string;
  /** The bank's logo as Base64 text, or empty. */
  BANKLOGO: string;
  /** "Y" when the account has a UPI PIN. */
  MBEBA: string;
  /** Kind and number of digits of the UPI PIN, of the OTP and of the card's data for a new one. */
  DTYPE: string;
  DLENGTH: string | number;
  OTPDTYPE: string;
  OTPDLENGTH: string | number;
  ATMDTYPE: string;
  ATMDLENGTH: string | number;
  /** How many requests for money wait for the customer; with the first account only. */
  COLLECTCOUNT?: string;
  /** "Y" when the account takes remittances from abroad. */
  FIRConsent?: string;
}

/** A payment that a scanned code or another app asks for. */
export interface PaymentLaunch {
  launchType: 'QR' | 'INTENT';
  status: string;
  payeeName: string;
  payeeAddr: string;
  /** Empty where the customer types the amount. */
  paymentAmt: string;
  minPaymentAmt: string;
  remarks: string;
  tranID?: string;
  qrType?: string;
  /** Kind of merchant. */
  mc?: string;
  refUrl?: string;
  RefID?: string;
  /** Fields that the customer has filled in himself before the login: he can still change them. */
  typed?: string[];
  /** "Y" for the code of an ATM that pays out cash; the members below come with it. */
  isATMiccwFlow?: string;
  mode?: string;
  purpose?: string;
  tn?: string;
  mid?: string;
  [parameter: string]: unknown;
}

/** Somebody whom the customer has saved to pay him again. */
export interface UpiPayee {
  BENIREFID: string;
  BENEFICIARYNAME: string;
  /** A payment address; or account number, "@" and IFSC, then "." and more. */
  BENEFICIARYADDRESS: string;
  /** "1" for a payment address, "2" for an account. */
  BENEFICIARYTYPE: string;
  /** "0" active, "1" disabled. */
  STATUS: string;
}

const details = () => ({
  /** The default account first. Only `keepAccounts` writes it. */
  vpaList: [] as LinkedAccount[],
  UPIPayeeList: [] as UpiPayee[],
  /** The bank's UPI session, which every request carries. */
  CryptoInfo: '',
  /** What the payment network's library needs to open its PIN pad. */
  UPIRegDetails: { challengeToken: '', getTokenKey: '', hmac: '', RespListKeyXml: '' },
  /** The payment that a code or another app has begun; empty when there is none. */
  parsedQR: {} as Partial<PaymentLaunch>,
  /** Such a payment waits for the login or for the registration check. */
  isIntentLaunch: false,
  /** The code was scanned before the login. */
  ispreLoginPay: false,
  /** "Y" once the customer has entered UPI. */
  isUPILandNav: '',
  /** Latitude and longitude of the last request that asked for them. */
  geoLocation: '',
  /** The account that pays on the next screen. */
  SMVPAList: {} as Partial<LinkedAccount> & { PAYEEADDR?: string },
  /** The account whose UPI PIN is to be set. */
  setOrResetVPA: {} as Partial<LinkedAccount> & Record<string, unknown>,
  UPICollectReq: {} as Record<string, unknown>,
  addpayee: {} as { BenefType?: string; PrevScr?: string },
  bankList: [] as unknown[],
  IFSCBankNameList: [] as unknown[],
});

export interface UpiDetails extends SimRecord, ReturnType<typeof details> {
  // biome-ignore lint/suspicious/noExplicitAny: other members are known to the screens that share them.
  [member: string]: any;
}

belongsTo('customer', {
  members: () => ({ UPIDetails: details() }),
  // The order in which the customer wants his addresses, written where he chooses the default one.
  keys: ['SetDefaultVPAs', 'FROMUPIMENU', 'UPILocationallow', 'UpiFIRBlockout', 'UpiFIRBlockoutMsg'],
});
declare module '../../../shell/state' {
  interface SharedState {
    UPIDetails: UpiDetails;
  }
}

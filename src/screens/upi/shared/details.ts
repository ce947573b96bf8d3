import type { SimRecord } from '../../../shell/device/sims.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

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
  DLENGTH: string;
  OTPDTYPE: string;
  OTPDLENGTH: string;
  ATMDTYPE: string;
  ATMDLENGTH: string;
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

/** A payment or a request for money in the customer's history. */
export interface PastPayment {
  TRANSACTIONID: string;
  /** "24.12.2026" */
  TRANSACTIONDATE: string;
  /** "15:05:09", where the bank still knows it. */
  TRANSACTIONTIME?: string;
  /** What both banks know the payment by, as the customer has read it when he paid. */
  REFERENCENO?: string;
  PAYERADDR: string;
  PAYERNAME: string;
  PAYEEADDR: string;
  /** The network doesn't know everybody by name. */
  PAYEENAME?: string | null;
  PAYERAMOUNT: string;
  REMARKS: string;
  /** "PAY" or "COLLECT", and "SUCCESS" and so on: in whatever letters the bank has them. */
  TRANSACTIONTYPE: string;
  STATUSDESC: string;
  /** The customer's query about it; "0" without one. */
  TICKETREFID: string;
}

/** Somebody asks the customer for money. */
export interface PendingRequest {
  TRANSACTIONID: string;
  TRANSACTIONTYPE: string;
  /** The customer's own address. */
  PAYERADDR: string;
  PAYERNAME: string;
  PAYEEADDR: string;
  PAYEENAME: string;
  MINAMOUNT: string;
  EXIPRYDATETIME: string;
}

/** A query about a payment, as the bank keeps it. */
export interface Ticket {
  TICKETREFID: string;
  TICKETREQUESTEDON: string;
  TICKETSTATUS?: string;
  TRANSACTIONID: string;
  REMARKS: string;
}

/** An account that pays or gets money on the next screen, and what that begins with when a payment is repeated. */
export type RepeatedPayment = Partial<LinkedAccount> & {
  PAYEEADDR?: string;
  PAYERAMOUNT?: string;
  REMARKS?: string;
};

/** What the screens of UPI hand to each other on one errand. */
export const drafts = () => ({
  /** The account that pays on the next screen. */
  SMVPAList: {} as RepeatedPayment,
  /** The account that gets what the customer asks for. */
  CMVPAList: {} as RepeatedPayment,
  /** A request for money that isn't sent yet. */
  UPICollectReq: { TransactionType: 'COLLECT' } as Record<string, string>,
  /** The account whose UPI PIN is to be set. */
  setOrResetVPA: {} as Partial<LinkedAccount> & Record<string, unknown>,
  UPITHist: {
    Filter: {
      TxnTypes: [] as string[],
      Status: [] as string[],
      FromDate: '',
      ToDate: '',
      /** The period as the customer has chosen it. */
      UICustDate: '',
    },
    /** All payments of that period. */
    txnList: [] as PastPayment[],
    transDtls: undefined as PastPayment | undefined,
    RaiseQueryTxn: {} as Partial<PastPayment>,
  },
  /** The kind of payee that is added, the screen that goes on with him, and the address that is to pay him there. */
  addpayee: {} as { BenefType?: string; PrevScr?: string; payer?: string },
  UPIQuery: { ListRes: [] as Ticket[], selObj: undefined as Ticket | undefined },
  UPIProfileDtl: {},
});

const details = () => ({
  ...drafts(),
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
  /** The latest payment that another app has begun: that app alone is still listening. */
  latestIntent: undefined as Partial<PaymentLaunch> | undefined,
  /** "Y" once the customer has entered UPI. */
  isUPILandNav: '',
  /** Latitude and longitude of the last request that asked for them. */
  geoLocation: '',
  /** The address there, in words. */
  geoAddress: '',
  bankList: [] as unknown[],
  IFSCBankNameList: [] as unknown[],
});

interface UpiDetails extends SimRecord, ReturnType<typeof details> {
  // biome-ignore lint/suspicious/noExplicitAny: other members are known to the screens that share them.
  [member: string]: any;
}

belongsTo('customer', {
  members: () => ({ UPIDetails: details() }),
  // The order in which the customer wants his addresses, written where he chooses the default one.
  keys: ['SetDefaultVPAs', 'FROMUPIMENU', 'UPILocationallow', 'UpiFIRBlockout', 'UpiFIRBlockoutMsg'],
});
declare module '../../../shell/session/state.ts' {
  interface SharedState {
    UPIDetails: UpiDetails;
  }
}

import { codes, meant, type Reason, reasonOf } from './answers.ts';
import type { ChangeService, Service } from './service.ts';
import { readUpi, type UpiChange, type UpiReply, type UpiService, upiFailure, usualUpi } from './upi.ts';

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

export const listAccounts: UpiService<{ MobileNo: string }, LinkedAccount[]> = {
  name: 'UPIAccountLink_Req',
  callId: 'UPIAccountLink',
  node: 'AccountLink',
  says: (reply) => readUpi(reply),
  failure: upiFailure,
};

export interface UpiBank {
  NAME: string;
  IFSC: string;
  IIN: string;
}

/** How an account is proven: an OTP, the UPI PIN, the card's PIN. */
export interface UpiCredential {
  '@type': string;
  '@subType': string;
  '@dLength': string;
}

/** An account of the customer, as its bank describes it. */
export interface BankAccount {
  '@accRefNumber': string;
  '@maskedAccnumber': string;
  '@ifsc': string;
  '@accType': string;
  '@mbeba': string;
  '@aeba': string;
  CredsAllowed?: UpiCredential[];
}

export const listUpiBanks: UpiService<object, UpiBank[]> = {
  name: 'UPIGetAccPvdList_Req',
  callId: 'UPIGetAccPvdList',
  node: 'GetAccPvdList',
  says: (reply) => readUpi(reply, undefined, ''),
  failure: upiFailure,
};

export interface AccountsAtBank {
  'ns2:RespListAccount'?: { AccountList?: { Account?: BankAccount[] } };
}

/** The accounts that a bank has under the customer's mobile number. "5": it doesn't know this phone any more. */
export const listAccountsAtBank: UpiService<{ Linkvalue: string; ACCOUNT_IFSC: string }, AccountsAtBank> = {
  name: 'UPIReqListAccount_Req',
  callId: 'UPIReqListAccount',
  node: 'ReqListAccount',
  says: (reply) => readUpi(reply, (code) => ['0', '5'].includes(code), ''),
  failure: upiFailure,
};

/** Whether an address is still free ("0") or taken ("1"). */
export const checkUpiId: UpiService<{ PayerAddr: string }> = {
  name: 'UPICheckPspAvailability_Req',
  callId: 'UPICheckPspAvailability',
  node: 'PspAvailability',
  says: (reply) => readUpi(reply, (code) => ['0', '1'].includes(code), ''),
  failure: upiFailure,
};

export const linkAccount: UpiChange<{ PayerAddr: string; ACCOUNT_IFSC: string; ACCOUNT_ACNUM: string }> = {
  name: 'UPIAddBank_Req',
  callId: 'UPIAddBank',
  node: 'AddBank',
  changes: ['upiAccounts'],
  says: (reply) => readUpi(reply, undefined, ''),
  failure: upiFailure,
};

export const unlinkAccount: UpiChange<{ PayerAddr: string }> = {
  name: 'UPIRemoveBank_Req',
  node: 'RemoveBank',
  changes: ['upiAccounts'],
  says: (reply) => readUpi(reply),
  failure: upiFailure,
};

/** Asks the account's bank whether it has a UPI PIN. */
export const synchroniseAccount: UpiChange<{ Payeraddr: string }> = {
  name: 'UPIAccountSync_Req',
  node: 'AccountSync',
  changes: ['upiAccounts'],
  says: (reply) => readUpi(reply),
  failure: upiFailure,
};

export const allowRemittances: ChangeService<
  { UPIActivationFIRReq: { Payeraddr: string; CryptoInfo: string; DeviceIP: string; Consent: string } },
  UpiReply
> = { name: 'UPIActivationFIR', changes: ['upiAccounts'], says: (reply) => readUpi(reply) };

export interface UpiProfile {
  /** JPEG as Base64 text. */
  ImageByte: string;
  NAME: string;
  MOBILENO: string;
  GENDER: string;
  EMAIL_ID: string;
  ADDRESS: string;
  AADHAR: string;
  STATE: string;
  CITY: string;
}

export const fetchProfile: UpiService<{ MobileNumber: string }, Partial<UpiProfile>[]> = {
  name: 'UPIGetProfileInfo',
  node: 'GetProfileInfo',
  ...usualUpi,
};

export const saveProfile: UpiChange<
  Record<
    'NAME' | 'MOBILE' | 'GENDER' | 'MAILID' | 'ADDRESS' | 'AADHAR' | 'STATE' | 'CITY' | 'PROFILEPHOTO',
    string
  >
> = { name: 'UPIEditProfile', node: 'EditProfile', changes: [], ...usualUpi };

/** A film about UPI in one of the customers' languages. */
export interface Video {
  Languages: string;
  Languages_URL: string;
}

export const listVideos: Service<
  { GetStateCityEnq: object },
  Reason & { statusCode: string; response?: Video[]; error?: string }
> = {
  name: 'UPILanguageList',
  callId: '',
  says(answer) {
    const reason = answer.error;
    const verdict = answer.response?.length ? meant(answer.statusCode, codes) : undefined;
    return { verdict, ...reasonOf(answer), notice: reason ? ['PLQ-INFO-001', reason] : undefined };
  },
};

import type { Notice, Service } from './service.ts';

/*
 * The Aadhaar system, which the bank asks for its customers. It says why it refuses in codes.
 */

const notMatching: Notice = [
  'QZR-AAD-ERROR',
  'Inputted Aadhaar Number does not match with Core Banking System',
];
const notKnown: Notice = [
  'QZR-AAD-ERROR',
  'Aadhaar Number Information does not exists in the Core Banking System',
];

/** No such number exists. What the customer reads about it depends on what they were asked for. */
export const noSuchNumber = 'QZR-AAD-001';

const sendErrors: Record<string, Notice> = {
  'QZR-AAD-002': notKnown,
  'QZR-AAD-003': notMatching,
  'QZR-REG-002': ['QZR-AAD-ERROR', 'No record found for the Customer from external system'],
  'QZR-REG-005': ['PLQ-NETWORKERROR'],
};

/** Sends an OTP to the number that is registered with an Aadhaar number, or with a Virtual ID. */
export const sendAadhaarOtp: Service<
  { aadhaar: { functionId: 'SENDOTP' | 'VIDAPI' } },
  { result: string; mobNum?: string; errmsgs?: string }
> = {
  name: 'AadhaarServices',
  callId: '',
  says: ({ result, errmsgs = '' }) => ({
    verdict: result === 'success' && errmsgs !== noSuchNumber ? 'success' : 'failure',
    notice: sendErrors[errmsgs],
  }),
};

export interface AadhaarAddress {
  houseNumber?: string;
  street?: string;
  locality?: string;
  postOffice?: string;
  landmark?: string;
  /** Village, town or city. */
  vtc?: string;
  subDistrict?: string;
  district?: string;
  state?: string;
  pinCode?: string;
  /** The whole address as one text, if the bank has put it together. */
  AADHAAR_PERM_ADDR?: string;
  AADHAAR_COM_ADDR?: string;
}

export interface AadhaarVerdict {
  result?: string;
  errmsgs?: string;
  status?: string;
  errorcode?: string;
  errormessage?: string;
  /** The Aadhaar number, even if the customer gave a Virtual ID. */
  aadharNo?: string;
  /** Only when a customer renews their KYC. */
  AadhaarDetails?: AadhaarAddress;
  /** Asks a customer whose mobile number isn't the registered one whether they want to continue another way. */
  actionPrompt?: string;
  errortype?: string;
}

/** Checks an OTP. A wrong one is an answer too: the next may be right. */
export const checkAadhaarOtp: Service<
  { aadhaar: { eotpNumber: string; functionId: 'VALIDATEOTP' } },
  AadhaarVerdict
> = {
  name: 'AadhaarServices',
  failure: {
    codes: { 400: ['PLQ-ERROR-001', 'OTP mismatch'] },
    reason: ({ errmsgs }: AadhaarVerdict) =>
      ({ 'QZR-AAD-002': notKnown, 'QZR-AAD-003': notMatching })[errmsgs ?? ''],
  },
};

export const checkAadhaarOtpBeforeLogin: typeof checkAadhaarOtp = {
  ...checkAadhaarOtp,
  name: 'PreLoginWorkflowWrapper',
};

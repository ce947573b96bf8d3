import { type Answer, codes, meant, reasonOf, type ServiceResult, technical, verdictOf } from './answers.ts';
import type { CustomerId, UserId } from './ids.ts';
import type { OrderService, Said, Service } from './service.ts';
import type { PostalAddress, WorkflowAnswer } from './serviceRequests.ts';

/** The customer's contact details and home branch, from the bank's records. */
export interface Demographics {
  CUST_ID: CustomerId;
  CUST_FIRST_NAME: string;
  CUST_MIDDLE_NAME: string;
  CUST_LAST_NAME: string;
  /** Begins with the dialling code. */
  CUST_MOB_PHONE: string;
  CUST_EMAIL: string;
  CUST_PERMANENTADDRESS: string;
  CUST_TEMPORARYADDRESS: string;
  IFSC_CODE: string;
  CKYC_NO: string;
  /** The PAN. The app keeps no more than its ends. */
  CUST_IT_NUM: string;
}

/** The customer's Aadhaar number, if the bank has it. Only the profile shows it. */
export interface AadhaarRecord {
  AADHAR_NUMBER: string;
  MASKED_AADHAR_NUMBER: string;
}

export const fetchPersonalRecord: Service<
  { isPreLogin: 'Y'; custId: UserId; aadharNumberCust?: string },
  {
    CustDemoResp: Demographics;
    AadharResponse?: AadhaarRecord;
    /** Why there are no records. */
    FastTagRes?: { Response?: { STATUSCODE: string; STATUS?: string }[] };
  }
> = {
  name: 'CustomerDemographicsImpl',
  says({ CustDemoResp, FastTagRes }) {
    if (CustDemoResp) return { verdict: 'success' };
    const [refusal] = FastTagRes?.Response ?? [];
    return { verdict: 'failure', notice: refusal?.STATUS ? ['PLQ-INFORMATION', refusal.STATUS] : undefined };
  },
  failure: {
    codes: { 'VYL-FM-EX-038': ['QZR-REX-0'] },
    otherStatus: technical,
  },
};

/** Files a picture among the bank's documents, once it is on the bank's server. */
export const fileDocument: Service<
  {
    appReq: {
      ServiceReqName: string;
      DocType: string;
      FileName: string;
      IsServerUpload: 'Y';
      Ext: 'jpg';
      userId: UserId;
      OS: string;
      deviceId: string;
    };
  },
  /** `data` is the bank's ID for the document. */
  { appRes: WorkflowAnswer & { Response: { data: string } } }
> = {
  name: 'DMS_DocUploadAPI',
  says: ({ appRes: { Status, Response, ...answer } }) => ({
    verdict: Response?.data ? meant(Status, codes, 'failure') : 'failure',
    notice: ['PLQ-ERROR-001', reasonOf(answer).reason || 'Failed to upload  image'],
  }),
  failure: {
    codes: { 'VYL-FM-EX-038': ['QZR-REX-0'] },
    otherStatus: ['PLQ-ERROR-001', 'Service not available.'],
  },
};

const tells = (answer: Answer): Said => ({ verdict: meant(answer.statusCode, codes), ...reasonOf(answer) });

/** Whether the customer may renew their KYC by confirming what the bank has. */
export const checkRenewal: Service<{ RekycInitReq: object }, { RekycInitRes: Answer }> = {
  name: 'ReKycInitServiceValidator',
  callId: '',
  says: ({ RekycInitRes }) => tells(RekycInitRes),
};

/** The bank's data about a customer who renews their KYC with an Aadhaar number. */
export interface ReKycDetails {
  adharNo: string;
  /** Each attempt has its own number. */
  RefNum: string;
  response?: Partial<Pick<Demographics, 'CUST_PERMANENTADDRESS' | 'CUST_TEMPORARYADDRESS'>>;
}

export const startReKyc: Service<{ type: 'init' }, { DigitalRekycInitRes: Answer & ReKycDetails }> = {
  name: 'DigitalReKYCInitCall',
  says: ({ DigitalRekycInitRes }) => tells(DigitalRekycInitRes),
  failure: { otherStatus: technical },
};

export type PermanentSource = 'As_per_Bank_existing_records' | 'As_per_Aadhaar';
export type CommunicationSource = PermanentSource | 'Self_Declaration';

interface Sources {
  /** Links the request to the one that began the renewal. */
  RefNumber: string | undefined;
  PerAddrType: PermanentSource;
  ComAddrType: CommunicationSource;
}

/** Records the selected addresses before the customer orders the renewal. */
export const noteAddresses: Service<
  Sources & { FROMCONSENT: 'Y' | 'N'; mode?: string },
  { DigitalRekycInitRes: Answer }
> = { name: 'DigitalReKYCInitCall' };

interface Confirmed {
  custId: UserId;
  /** The addresses, as the customer read them. */
  perAdd: string;
  comAdd: string;
}

export type Renewal<Request extends Confirmed = Confirmed> = OrderService<
  { Request: Request },
  ServiceResult & { exectime?: string; response?: { ExternalReferenceNo?: string } }
>;

const renewal = {
  name: 'ReKycThreefactorAuth',
  changes: ['customer'],
  alias: 'REKYC',
  says: ({ exectime: time, response, ...answer }) => ({
    verdict: response === undefined ? 'failure' : verdictOf(answer),
    // The bank may have no number for it.
    reference: response?.ExternalReferenceNo,
    time,
    ...reasonOf(answer),
  }),
} satisfies Renewal;

/** The customer confirms what the bank has. */
export const renewAsKnown: Renewal<
  Confirmed & {
    emailId: string | undefined;
    maskedPan: string;
    maskedAadhaar: string;
    mobNum: string | undefined;
    DOB: string;
    Name: string;
    CBSRefNo: '';
  }
> = { ...renewal, names: ['RE_KYC.launchAuthReKyc', 'RE_KYC.validateReKycCB'] };

/** With the Aadhaar number. An address that the customer has typed goes with the bank's codes. */
export const renewByAadhaar: Renewal<Confirmed & Sources & { Parameters?: PostalAddress }> = {
  ...renewal,
  names: ['Digital_ReKYC.launchRDAuthDiv', 'Digital_ReKYC.validateReKycCB'],
};

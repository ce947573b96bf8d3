import {
  type AadhaarRecord,
  type Demographics,
  fetchPersonalRecord,
  fileDocument,
  noteAddresses,
  startReKyc,
} from '../../../src/bank/kyc.ts';
import { fetchBidder } from '../../../src/bank/shares.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, refuse, type Searchable, type Services } from '../service.ts';

/** What the bank knows about the customer, besides the accounts. */
export function demographicsOf(customer: Phone['customer']): Demographics {
  const { custId, name, mobile, email, pan } = customer;
  const [first, ...others] = name.split(' ');
  return {
    CUST_ID: custId,
    CUST_FIRST_NAME: first,
    CUST_MIDDLE_NAME: others.slice(0, -1).join(' '),
    CUST_LAST_NAME: others.at(-1) ?? '',
    CUST_MOB_PHONE: `91${mobile}`,
    CUST_EMAIL: email,
    CUST_TEMPORARYADDRESS: customer.communicationAddress,
    CUST_PERMANENTADDRESS: customer.permanentAddress,
    IFSC_CODE: 'MAVR0000123',
    CKYC_NO: '50012345678901',
    CUST_IT_NUM: pan,
  };
}

function aadhaarOf({ aadhaar }: Phone['customer']): { AadharResponse?: AadhaarRecord } {
  const MASKED_AADHAR_NUMBER = `XXXXXXXX${aadhaar.slice(-4)}`;
  return aadhaar ? { AadharResponse: { AADHAR_NUMBER: aadhaar, MASKED_AADHAR_NUMBER } } : {};
}

/** Each attempt to renew a KYC has a reference of its own. */
const renewal = perPhone(() => ({ attempt: 0 }));
export const referenceOf = (phone: Phone): string => `KYC${renewal(phone).attempt}`;

export const searchable: Searchable[] = [
  { name: 'Renew your KYC', action: 'Digital Re-KYC', words: 're-kyc, know your customer, aadhaar' },
];

/** Proofs that customers send, and the renewal of their KYC. */
export const services: Services = {
  DMS_DocUploadAPI: answers(fileDocument, ({ appReq }) =>
    appReq.FileName
      ? { appRes: { Status: '0', Response: { data: `DOC-${appReq.FileName}` } } }
      : refuse('REX_0', 'No file'),
  ),
  CustomerDemographicsImpl: answers(fetchPersonalRecord, ({ aadharNumberCust }, { customer }) => ({
    CustDemoResp: demographicsOf(customer),
    ...(aadharNumberCust && aadhaarOf(customer)),
  })),
  /** The same for services that ask the customer system itself. */
  FASTag_CustomerDemographics: answers(fetchBidder, (_request, { customer }) => {
    const { CUST_IT_NUM, CUST_PERMANENTADDRESS, CUST_TEMPORARYADDRESS } = demographicsOf(customer);
    const OutputValues = {
      CUST_IT_NUM,
      CUST_SHRT: customer.name,
      CUST_PERMANENTADDRESS,
      CUST_TEMPORARYADDRESS,
    };
    return { Envelope: { Body: { OutputValues } } };
  }),
  'DigitalReKYCInitCall init': answers(startReKyc, (_request, phone) => {
    const { customer } = phone;
    const { CUST_TEMPORARYADDRESS, CUST_PERMANENTADDRESS } = demographicsOf(customer);
    renewal(phone).attempt += 1;
    return {
      DigitalRekycInitRes: {
        statusCode: '0',
        adharNo: customer.aadhaar,
        RefNum: referenceOf(phone),
        response: { CUST_TEMPORARYADDRESS, CUST_PERMANENTADDRESS },
      },
    };
  }),
  /** The addresses that the customer has chosen, before ordering the renewal. */
  'DigitalReKYCInitCall FROMCONSENT': answers(noteAddresses, () => ({
    DigitalRekycInitRes: { statusCode: '0' },
  })),
};

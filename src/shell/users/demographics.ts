import { type AadhaarRecord, type Demographics, fetchPersonalRecord } from '../../bank/kyc.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { maskIdentity } from '../formats/masks.ts';
import { type CallOptions, callBank } from '../requests/callBank.ts';
import { bankRecord } from '../requests/records.ts';

interface Options extends CallOptions {
  /** With the customer's Aadhaar number, which only their profile shows. */
  withAadhaar?: boolean;
}

export type PersonalRecord = Demographics & Partial<AadhaarRecord>;

/** The whole record with the PAN, for callers that pass it on and keep none of it. */
export async function fetchDemographics({
  withAadhaar,
  ...options
}: Options = {}): Promise<PersonalRecord | undefined> {
  const { userId: custId, aadhaarNumber: aadharNumberCust } = Qzr.custDetails;
  const request = { isPreLogin: 'Y' as const, custId, ...(withAadhaar && { aadharNumberCust }) };
  const reply = await callBank(fetchPersonalRecord, request, options);
  return reply && { ...reply.CustDemoResp, ...(withAadhaar && reply.AadharResponse) };
}

/** The customer's contact details and home branch. Screens read them in `Qzr.custDemographics`. */
export const customer = bankRecord(
  'customer',
  async (options?: Options): Promise<PersonalRecord | undefined> => {
    const record = await fetchDemographics(options);
    return record && { ...record, CUST_IT_NUM: maskIdentity(record.CUST_IT_NUM) };
  },
  (record) => {
    Qzr.custDemographics = record;
    // It may have been added or changed since the login.
    Qzr.custDetails.eMail = record.CUST_EMAIL || Qzr.custDetails.eMail;
  },
);

/** Code of the customer's home branch: the end of its IFSC. */
export function homeBranchCode(): string {
  const ifsc = Qzr.custDemographics.IFSC_CODE ?? '';
  return ifsc.length > 4 ? ifsc.slice(-4) : '';
}

/** Hides most of a central KYC number: "XXxxx0050". */
export function formatCkyc(number = ''): string {
  return `XX${number.slice(2, -9).replace(/\d/g, 'x')}${number.slice(-4)}`;
}

publish(fernlight.app, { formatCkyc });

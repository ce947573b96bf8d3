import { type Demographics, fetchPersonalRecord } from '../../bank/kyc.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { callBank } from '../callBank.ts';
import { maskIdentity } from '../masks.ts';

interface Options {
  /** Fetches quietly: the customer can carry on, and isn't told if it fails. */
  background?: boolean;
  /** With the customer's Aadhaar number, which only their profile shows. */
  withAadhaar?: boolean;
}

let isOutdated = false;

/** The bank may have other data by now, so the next caller asks again. A flow under way goes on with what it has. */
export function outdateDemographics(): void {
  isOutdated = true;
}

/**
 * The customer's records, fetched when they are first needed. Returns undefined after telling the customer why there
 * are none.
 */
export async function knownDemographics(options: Options = {}): Promise<Demographics | undefined> {
  const lacksAadhaar = options.withAadhaar && Qzr.custDetails.aadhaarNumber && !Qzr.maskedAadhaar;
  const isKnown = Qzr.custDemographics.CUST_MOB_PHONE && !isOutdated && !lacksAadhaar;
  if (!isKnown && !(await fetchDemographics(options))) return undefined;
  return Qzr.custDemographics as Demographics;
}

/** Fetches the records again, with the whole PAN, for callers that pass them on and keep none of it. */
export async function fetchDemographics({
  background,
  withAadhaar,
}: Options = {}): Promise<Demographics | undefined> {
  const { userId: custId, aadhaarNumber: aadharNumberCust } = Qzr.custDetails;
  const request = { isPreLogin: 'Y' as const, custId, ...(withAadhaar && { aadharNumberCust }) };
  const reply = await callBank(fetchPersonalRecord, request, { background });
  if (!reply) return undefined;
  isOutdated = false;
  const { CustDemoResp: known, AadharResponse: aadhaar } = reply;
  Object.assign(Qzr, {
    custDemographics: { ...known, CUST_IT_NUM: maskIdentity(known.CUST_IT_NUM) },
    aadharNumber: aadhaar?.AADHAR_NUMBER ?? '',
    maskedAadhaar: aadhaar?.MASKED_AADHAR_NUMBER ?? '',
  });
  return known;
}

/** Hides most of a central KYC number: "XXxxx0050". */
export function formatCkyc(number = ''): string {
  return `XX${number.slice(2, -9).replace(/\d/g, 'x')}${number.slice(-4)}`;
}

publish(fernlight.app, { formatCkyc });

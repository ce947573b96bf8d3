import { fernlight } from '../../../runtime/namespace.ts';
import { retrieve } from '../../../runtime/store.ts';
import { maskIdentity } from '../../../shell/masks.ts';
import { knownDemographics } from '../../../shell/users/demographics.ts';

/** What the bank has of the customer, as the updates show and send it. */
export interface PersonalRecord {
  Name: string;
  Fname: string;
  Mname: string;
  Lname: string;
  custId: string;
  emailId: string;
  /** With the dialling code in front. */
  mobNum: string;
  DOB: string;
  comAdd: string;
  perAdd: string;
  maskedPan: string;
  maskedAadhaar: string;
  /** Empty where the bank has none. */
  Pan: string;
  Aadhaar: string;
  Brchcode: string;
}

export const personalRecord = (): Partial<PersonalRecord> => Qzr.SR.updtProfDet;

/** Brings the record up to date. Answers nothing once the customer knows that the bank's details are missing. */
export async function loadPersonalRecord(): Promise<PersonalRecord | undefined> {
  const { common } = fernlight.app;
  const login = JSON.parse(retrieve('QZRUSERDTL') || '{}');
  const known = Qzr.SR.updtProfDet;
  Object.assign(known, {
    Name: login.NAM_CUST_SHRT ?? '',
    DOB: login.DAT_BIRTH_CUST ?? '',
    Pan: login.PAN_NUMBER ?? '',
    Aadhaar: login.AADHAARNUMBER ?? '',
    maskedAadhaar: maskIdentity(Qzr.custDetails.aadhaarNumber),
  });
  const details = await knownDemographics();
  if (!details) return undefined;
  return Object.assign(known, {
    Fname: details.CUST_FIRST_NAME ?? '',
    Mname: details.CUST_MIDDLE_NAME ?? '',
    Lname: details.CUST_LAST_NAME ?? '',
    custId: details.CUST_ID,
    emailId: details.CUST_EMAIL ?? '',
    mobNum: details.CUST_MOB_PHONE,
    comAdd: details.CUST_TEMPORARYADDRESS ?? '',
    perAdd: details.CUST_PERMANENTADDRESS ?? '',
    maskedPan: details.CUST_IT_NUM ?? '',
    Brchcode: common.getBranchCodeFromIFSC(),
  });
}

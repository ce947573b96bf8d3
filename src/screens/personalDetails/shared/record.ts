import { getBranchCodeFromIFSC } from '../../../shell/accounts/payees.ts';
import { maskIdentity } from '../../../shell/masks.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import { knownDemographics } from '../../../shell/users/demographics.ts';

/** The bank's details of the customer, as the updates show and send them. */
export interface PersonalRecord {
  Name: string;
  Fname: string;
  Mname: string;
  Lname: string;
  custId: string;
  emailId: string;
  /** Begins with the dialling code. */
  mobNum: string;
  DOB: string;
  comAdd: string;
  perAdd: string;
  maskedPan: string;
  maskedAadhaar: string;
  /** Empty if the bank has none. */
  Pan: string;
  Aadhaar: string;
  Brchcode: string;
}

let known: Partial<PersonalRecord> = {};
belongsTo('customer', {
  forget: () => {
    known = {};
  },
});

export const personalRecord = (): Partial<PersonalRecord> => known;

/** Updates the record. Returns false after telling the customer that the bank's details are missing. */
export async function loadPersonalRecord(): Promise<boolean> {
  const { custName, DateofBirth, panNumber = '', aadhaarNumber = '' } = Qzr.custDetails;
  Object.assign(known, {
    Name: custName,
    DOB: DateofBirth,
    Pan: panNumber,
    Aadhaar: aadhaarNumber,
    maskedAadhaar: maskIdentity(aadhaarNumber),
  });
  const details = await knownDemographics();
  if (!details) return false;
  Object.assign(known, {
    Fname: details.CUST_FIRST_NAME ?? '',
    Mname: details.CUST_MIDDLE_NAME ?? '',
    Lname: details.CUST_LAST_NAME ?? '',
    custId: details.CUST_ID,
    emailId: details.CUST_EMAIL ?? '',
    mobNum: details.CUST_MOB_PHONE,
    comAdd: details.CUST_TEMPORARYADDRESS ?? '',
    perAdd: details.CUST_PERMANENTADDRESS ?? '',
    maskedPan: details.CUST_IT_NUM ?? '',
    Brchcode: getBranchCodeFromIFSC(),
  });
  return true;
}

/*
 * Defines the draft of an application, and derives from it the rows to confirm and the request to
 * the bank. Both take the nominee's address and the minor flag from the same helpers, so what the
 * customer confirms agrees with what is sent.
 */
import type { SchemeOffer } from '../../bank/insurance.ts';
import type { Address } from '../../kit/address/address.ts';
import type { Named } from '../../kit/address/places.ts';
import type { Row } from '../../kit/rows/rows.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { isMinor } from '../../shell/formats/births.ts';
import type { SchemeCode } from './socialSchemes.ts';

export interface Enrolment {
  scheme: SchemeCode;
  offer: SchemeOffer;
  account: string;
  name: string;
  birth: string;
  relation: Named;
  /** Empty unless the nominee is a minor. */
  guardian: string;
  address: Address;
  /**
   * These two come from the answer to the order, so they are absent while the customer is still
   * confirming.
   */
  ApplicationId?: string;
  ReferenceNo?: string;
}

/** On one line. Empty parts are left out, with their commas. */
function addressText({ lines, state, city, pin }: Address): string {
  // Each part before the city gets a comma and no space. Lines "L1" and "", state "S", city "C"
  // and PIN code "123456" give "L1,S,C-123456". Without a city, its hyphen is left out too.
  const places = [...lines, state.name].filter(Boolean).map((part) => `${part},`);
  return places.join('') + (city.name && `${city.name}-`) + pin;
}

const minorFlag = ({ birth }: Enrolment): string => (isMinor(birth) ? 'Y' : 'N');
/**
 * Tests for any falsy value, so an empty string becomes 'Nil' just like a missing one.
 */
export const orNil = (value: string | undefined): string => value || 'Nil';

export function rowsOfEnrolment(enrolment: Enrolment): Row[] {
  const { offer, account, name, birth, relation, guardian, address } = enrolment;
  return [
    ['Scheme', orNil(offer.Typeofscheme)],
    ['Insurance type', orNil(offer.InsuranceType)],
    ['Insured', orNil(offer.PolicyHolderName)],
    ['City', orNil(offer.City)],
    ['State', orNil(offer.State)],
    ['PIN code', orNil(offer.PinCode)],
    ['Pay from', account],
    ['Nominee', name],
    ['Date of birth', momentText(birth)],
    ['Relation to you', relation.name],
    ['Minor', minorFlag(enrolment)],
    ['Guardian', guardian],
    ["Nominee's address", orNil(addressText(address)), { letter: true }],
    ['Premium', orNil(rupees(offer.PremiumAmount)), { total: true }],
  ];
}

/**
 * The city, state and PIN code sent here belong to the nominee's address, while the confirmation
 * rows with these labels show those of the offer. The date of birth goes out as it was read,
 * without the formatting used in the rows.
 */
export const enrolmentRequest = (enrolment: Enrolment) => {
  const { scheme, offer, account, name, birth, relation, guardian, address } = enrolment;
  return {
    Scheme: scheme,
    CustomerId: Qzr.custDetails.custId,
    AccountNo: account,
    NomineeName: name,
    NomineeDOB: birth,
    NomineeRelCode: relation.code,
    NomineeRelDesc: relation.name,
    AppointeeNominee: guardian,
    NomineeAddress: addressText(address),
    BcAgentCode: '',
    Insurence_type: offer.InsuranceType,
    policy_holder_name: offer.PolicyHolderName,
    city: address.city.name,
    state: address.state.name,
    pincode: address.pin,
    cust_dob: offer.DateOfBirth,
    NomineeMinor: minorFlag(enrolment),
    premium_Amount: offer.PremiumAmount,
  };
};

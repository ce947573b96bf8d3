/*
 * Answers the checks that come before a change of personal details, and renews the customer's KYC.
 * What links the services is `owesKyc` on the phone's customer: two of them report it, and a
 * renewal clears it. The renewal first compares the request with what the bank knows, step by
 * step, and stores the addresses only at the end.
 */
import { checkReKyc } from '../../../src/bank/dashboard.ts';
import { checkRenewal, renewAsKnown, type renewByAadhaar } from '../../../src/bank/kyc.ts';
import { checkOwner, checkPan, newEmailOtp, newMobileOtp } from '../../../src/bank/personalDetails.ts';
import type { RequestOf } from '../../../src/bank/service.ts';
import { maskIdentity } from '../../../src/shell/formats/masks.ts';
import { agree } from '../agree.ts';
import { authorised } from '../authorised.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { AadhaarDetails } from './aadhaar.ts';
import { referenceOf } from './kyc.ts';
import { otpServices } from './serviceRequests.ts';

/** Numbers that belong to another customer. */
const taken = ['ABCPK0000K', '999999999999'];

export const searchable: Searchable[] = [
  {
    name: 'Change your address, name or mobile number',
    action: 'UpdatePersonalDetails_Dashboard',
    words:
      'change address, new address, moved, personal details, mobile number, new phone number, e-mail, email, date of birth, pan',
  },
];

/** What comes before an update of personal details, and the renewal of the KYC. */
export const services: Services = {
  ...otpServices(newEmailOtp),
  ...otpServices(newMobileOtp),
  /** The tax authority accepts only the PANs of persons. */
  PANValidatorAPI: answers(checkPan, ({ appReq: { PANValidate } }) => ({
    appRes: { Status: '0', Response: { PANStatus: PANValidate.PANNo[3] === 'P' ? 'E' : 'N' } },
  })),
  SR_DeDupeAPI: answers(checkOwner, ({ appReq: { panNo, adharNo = '' } }) => ({
    appRes: taken.includes(panNo ?? adharNo)
      ? panNo
        ? { Status: '0', Response: { ResponseCode: '1', ErrorCode: 'AOS011' } }
        : { Status: '1', ErrorCode: 'AOS003' }
      : { Status: '0', Response: { ResponseCode: '2' } },
  })),
  ReKycInitServiceValidator: answers(checkRenewal, (_request, { customer }) => ({
    RekycInitRes: customer.owesKyc
      ? { statusCode: '0' }
      : { statusCode: '1', errorCode: 'VYL-ACTIONS-INFO', errorMessage: 'Your KYC is up to date.' },
  })),
  'ReKycAlert reKycEnquiry': answers(checkReKyc, (_request, { customer }) => ({
    status: 'success',
    statusCode: '0',
    mandatoryReKyc: customer.owesKyc === 'MANDATORY' ? 'Y' : 'N',
  })),
  ReKycThreefactorAuth: authorised(renewAsKnown, ({ Request }, phone) => {
    const { customer } = phone;
    // The short names are changed to those that the customer's record uses, so that both addresses
    // can be assigned to it in one go below.
    const { comAdd: communicationAddress = '', perAdd: permanentAddress = '' } = Request;
    // Both kinds of renewal arrive here, and only the one by Aadhaar has address types. `Partial`
    // lets them be read from either; in the other kind they are undefined.
    const byAadhaar: Partial<RequestOf<typeof renewByAadhaar>['Request']> = Request;
    const { PerAddrType, ComAddrType } = byAadhaar;
    // Only a request with an address type has to repeat the reference number that belongs to this
    // phone.
    if (PerAddrType) agree(byAadhaar, { RefNumber: referenceOf(phone) });
    // All the details are joined in the order in which they are declared, so the request must have
    // the same order and the same commas.
    const inAadhaar = Object.values(AadhaarDetails).join(', ');
    const { id, name, born, email, mobile } = customer;
    agree(Request, { custId: id });
    // Only a customer who confirms what the bank has sends all of it.
    if ('CBSRefNo' in Request) {
      // The customer's mobile number is stored without the country code, but the request has it
      // with 91 in front.
      agree(Request, { Name: name, DOB: born, emailId: email, mobNum: `91${mobile}` });
      // The request has these numbers only in masked form, so the stored ones are masked before
      // they are compared.
      agree(Request, {
        maskedPan: maskIdentity(customer.pan),
        maskedAadhaar: maskIdentity(customer.aadhaar),
      });
    }
    // The permanent address can't be chosen freely: it is either the one in Aadhaar or the one
    // already on record.
    agree(Request, { perAdd: PerAddrType === 'As_per_Aadhaar' ? inAadhaar : customer.permanentAddress });
    // With `Self_Declaration` the customer may give any address for letters, so there is nothing
    // to compare it with.
    if (ComAddrType !== 'Self_Declaration')
      agree(Request, {
        comAdd: ComAddrType === 'As_per_Aadhaar' ? inAadhaar : customer.communicationAddress,
      });
    // This comes after all the comparisons, so that the customer's record changes only for a
    // request that has got through them.
    Object.assign(customer, { owesKyc: '', communicationAddress, permanentAddress });
    return { status: 'success', statusCode: '0', response: { ExternalReferenceNo: 'KYC20461' } };
  }),
};

import {
  fetchHeldScheme,
  fetchPolicy,
  fetchSchemeOffer,
  type HeldScheme,
  joinScheme,
  openSchemes,
  type PolicyInfo,
  requestInsurance,
} from '../../../src/bank/insurance.ts';
import { hundredths } from '../../../src/shell/amounts/moneySums.ts';
import { agree } from '../agree.ts';
import { authorised } from '../authorised.ts';
import { inDays } from '../days.ts';
import { debit } from '../ledger.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { relations } from './nominees.ts';

const ok = { status: 'success', statusCode: '0' };
const numberOf = (kind: string) => `${kind}${String(Date.now()).slice(-8)}`;
const written = <Answer>(Response: Answer) => ({ OMBRINMOBRES: { Response } });

/** A scheme by its code: what it is called, what it insures, and a year's premium in rupees. */
const schemes: Record<string, [name: string, type: string, premium: string]> = {
  PMJJBY: ['Pradhan Mantri Jeevan Jyoti Bima Yojana', 'Life insurance', '436'],
  PMSBY: ['Pradhan Mantri Suraksha Bima Yojana', 'Accident insurance', '20'],
};

/** What the bank keeps when a customer joins a scheme. */
const enrolment = (
  { customer }: Phone,
  Scheme: string,
  details: NonNullable<HeldScheme['SS_ViewDetails']>['SSAPIDetails'],
): HeldScheme => ({
  ...ok,
  response: {
    ErrorCode: '0',
    Scheme,
    SchemeAppNo: numberOf('PN'),
    PolicyStatus: 'Active',
    ApplicationId: numberOf('SS'),
  },
  SS_ViewDetails: { SSAPIDetails: details },
  custDemoResponse: { CUST_SHRT: customer.name },
});

/** What the customer has joined, by the scheme's code. */
const joined = perPhone((phone) => {
  const details = {
    RequestDate: inDays(-205, 'yyyy-MM-dd 11:05:00'),
    NomineeName: 'Kavya Rao',
    NomineeDob: '09-Mar-2014',
    NomineeRelation: 'Daughter',
    NomineeAddrs: phone.customer.communicationAddress,
    GuardianName: 'Ravi Rao',
    insurence_type: schemes.PMJJBY[1],
  };
  return new Map([['PMJJBY', enrolment(phone, 'PMJJBY', details)]]);
});

/** Policies by the code of the enquiry. */
const policies: Record<string, PolicyInfo> = {
  '1': {
    Name: 'Asha Rao',
    PolicyNo: 'SB20410077',
    PolicyPremiumAmount: '436',
    Status: 'Active',
    PolicyExprieson: inDays(160),
    DateofRegistration: inDays(-205),
  },
};

export const searchable: Searchable[] = [
  {
    name: 'Government insurance',
    action: 'Government Scheme',
    words: 'pmjjby pmsby life accident social security',
  },
  { name: 'Insurance', action: 'InsuranceDetails', words: 'policy, general insurance request' },
  {
    name: 'Insurance partners',
    action: 'Insurance Partner',
    words: 'health insurance, car insurance, buy a policy',
  },
];

export const services: Services = {
  socialsecurity_BlockoutCall: answers(openSchemes, () => ok),
  SocialSecuritySchemeInit: answers(fetchSchemeOffer, ({ Scheme }, { customer }) => {
    const [Typeofscheme, InsuranceType, PremiumAmount] = schemes[Scheme];
    const response = {
      Typeofscheme,
      InsuranceType,
      PolicyHolderName: customer.name,
      DateOfBirth: customer.born,
      City: 'Bengaluru',
      State: 'Karnataka',
      PinCode: '560001',
      PremiumAmount,
      feature_url: `https://schemes.example/${Scheme}`,
      tnc_url: `https://schemes.example/${Scheme}/terms`,
    };
    return { ...ok, response };
  }),
  socialSecurityThreeFactorAuth: authorised(joinScheme, ({ Request }, phone) => {
    const { Scheme, AccountNo, premium_Amount } = Request;
    if (joined(phone).has(Scheme)) {
      const response = { ErrorCode: '1', ErrorMessage: 'You have joined this scheme already.' };
      return { status: 'failure', statusCode: '1', response };
    }
    const [name, Insurence_type, premium] = schemes[Scheme];
    agree(Request, {
      Insurence_type,
      CustomerId: phone.customer.custId,
      policy_holder_name: phone.customer.name,
      cust_dob: phone.customer.born,
      premium_Amount: premium,
      NomineeRelCode: String(relations.indexOf(Request.NomineeRelDesc) + 1),
      NomineeMinor: Request.AppointeeNominee ? 'Y' : 'N',
    });
    debit(phone.ledger, AccountNo, hundredths(premium_Amount), name);
    const held = enrolment(phone, Scheme, {
      RequestDate: inDays(0, 'yyyy-MM-dd HH:mm:ss'),
      NomineeName: Request.NomineeName,
      NomineeDob: Request.NomineeDOB,
      NomineeRelation: Request.NomineeRelDesc,
      NomineeAddrs: Request.NomineeAddress,
      GuardianName: Request.AppointeeNominee,
      insurence_type: Request.Insurence_type,
    });
    joined(phone).set(Scheme, held);
    const { ApplicationId } = held.response!;
    const response = { ErrorCode: '0', ApplicationId, ReferenceNo: numberOf('RF') };
    return { ...ok, response };
  }),
  SocialSecuritySchemeView: answers(
    fetchHeldScheme,
    ({ Scheme }, phone) =>
      joined(phone).get(Scheme) ?? {
        status: 'failure',
        statusCode: '1',
        errorCode: 'VYL-ACTIONS-INFO',
        respMsg: 'You have not joined this scheme yet.',
      },
  ),

  /** The enquiry, and the request for an insurance. */
  'InsuranceDetails 11': answers(fetchPolicy, ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST } }) => {
    const PolicyInfo = policies[OMBRINEREQUEST.BranchCode ?? ''];
    return written(PolicyInfo ? { PolicyInfo } : 'No Record Found');
  }),
  InsuranceDetails: answers(requestInsurance, () =>
    written('Your request has been received. Your branch will call you.'),
  ),
};

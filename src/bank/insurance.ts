import { asText } from '../runtime/values.ts';
import {
  allOf,
  codes,
  lookedUp,
  meant,
  type Reason,
  reasonOf,
  remarkOf,
  type ServiceResult,
  statuses,
  technical,
  verdictOf,
} from './answers.ts';
import type { Envelope, Enveloped } from './envelope.ts';
import type { CustomerId } from './ids.ts';
import type { OrderService, Said, Service } from './service.ts';

const answers = (answer: ServiceResult): Said => ({ verdict: verdictOf(answer), ...reasonOf(answer) });

/** Whether the customer can join schemes now. */
export const openSchemes: Service<{ userId: CustomerId }, ServiceResult> = {
  name: 'socialsecurity_BlockoutCall',
  callId: '',
  says: answers,
  failure: { otherStatus: technical },
};

/** The bank's data about a scheme, and about a customer who wants to join it. */
export interface SchemeOffer {
  Typeofscheme: string;
  InsuranceType: string;
  PolicyHolderName: string;
  DateOfBirth: string;
  City: string;
  State: string;
  PinCode: string;
  PremiumAmount: string;
  feature_url: string;
  tnc_url: string;
}

interface OfScheme {
  Scheme: string;
  CustomerId: CustomerId;
}

export const fetchSchemeOffer: Service<OfScheme, ServiceResult & { response: SchemeOffer }> = {
  name: 'SocialSecuritySchemeInit',
  callId: '',
  says: (answer) => ({ ...answers(answer), verdict: answer.response && verdictOf(answer) }),
};

export const joinScheme: OrderService<
  {
    Request: OfScheme & {
      AccountNo: string;
      NomineeName: string;
      NomineeDOB: string;
      NomineeRelCode: string;
      NomineeRelDesc: string;
      AppointeeNominee: string;
      NomineeAddress: string;
      BcAgentCode: string;
      Insurence_type: string;
      policy_holder_name: string;
      city: string;
      state: string;
      pincode: string;
      cust_dob: string;
      NomineeMinor: string;
      premium_Amount: string;
    };
  },
  ServiceResult & { response?: Reason & { ApplicationId?: string; ReferenceNo?: string } }
> = {
  name: 'socialSecurityThreeFactorAuth',
  changes: [],
  alias: 'SOCIALSECURITYSCHEME',
  names: ['GovernmentScheme.launchAuthDiv', 'GovernmentScheme.FinalscrnCB'],
  says: ({ status, statusCode, response }) => ({
    verdict: allOf(
      meant(status, statuses),
      // Any other code with a joined scheme is unknown: the premium may have been paid.
      meant(statusCode, { '0': 'success', '00': 'success' }),
      meant(response?.ErrorCode, codes, 'failure'),
    ),
    ...remarkOf(response),
  }),
};

export interface HeldScheme extends ServiceResult {
  respMsg?: string;
  response?: {
    ErrorCode: string;
    ErrorMessage?: string;
    Scheme: string;
    SchemeAppNo: string;
    PolicyStatus: string;
    ApplicationId: string;
  };
  SS_ViewDetails?: {
    SSAPIDetails: {
      RequestDate: string;
      NomineeName: string;
      NomineeDob: string;
      NomineeRelation: string;
      NomineeAddrs: string;
      GuardianName: string;
      insurence_type: string;
    };
  };
  custDemoResponse?: { CUST_SHRT: string };
}

export const fetchHeldScheme: Service<OfScheme, HeldScheme> = {
  name: 'SocialSecuritySchemeView',
  callId: '',
  says: (answer) => answers({ ...answer, errorMessage: answer.respMsg }),
};

export interface PolicyInfo {
  Name: string;
  PolicyNo: string;
  PolicyPremiumAmount: string;
  Status: string;
  PolicyExprieson: string;
  DateofRegistration: string;
}

type AboutInsurance = Envelope<{ CustID: CustomerId; Option: string; BranchCode: string | null }>;

const insurance = { name: 'InsuranceDetails_Req', callId: 'InsuranceDetails' };
const unknownPolicy = 'No information found for this account.';

export const fetchPolicy: Service<AboutInsurance, Enveloped<{ PolicyInfo: PolicyInfo } | string>> = {
  ...insurance,
  says({ OMBRINMOBRES: { Response: answer } }) {
    if (/^no records? found/i.test(asText(answer))) return { verdict: 'empty' };
    const isKnown = typeof answer === 'object' && answer.PolicyInfo;
    return isKnown ? { verdict: 'success' } : { verdict: 'failure', reason: asText(answer) || unknownPolicy };
  },
};

/** Asks to join. The customer reads the bank's answer. */
export const requestInsurance: OrderService<AboutInsurance, Enveloped<string>> = {
  changes: [],
  ...insurance,
  proof: 'none',
  says({ OMBRINMOBRES: { Response } }) {
    const reason = asText(Response);
    return reason ? { verdict: 'success', reason } : { verdict: 'failure', reason: unknownPolicy };
  },
};

/** Pages of the pension system's partner. */
export interface PensionPages {
  NPSREG_PROTEAN_URL: string;
  NPSSUBSEQ_PROTEAN_URL: string;
}

export const fetchPensionPages: Service<{ NPSInitReq: object }, ServiceResult & { response: PensionPages }> =
  {
    name: 'NPSinitService',
    callId: '',
    says(answer) {
      const said = answers(answer);
      const isMissing = said.verdict === 'success' && !answer.response;
      return isMissing ? { verdict: 'failure', reason: 'Invalid Response Received' } : said;
    },
  };

/** A list may be empty, but a reason why there is no list isn't an empty list. */
const listed = (said: Said): Said => (said.verdict === 'empty' ? { verdict: 'success' } : said);

export const fetchHolidayStates: Service<object, Enveloped<{ HolidayStateList: { State: string }[] }>> = {
  name: 'HolidayCalendar',
  says: (reply) => listed(lookedUp(reply)),
};

/** The address of a state's page. */
export const fetchHolidayPage: Service<Envelope<{ statedet: string }>, Enveloped<string>> = {
  name: 'HolidayCalendarDetails',
  says: ({ OMBRINMOBRES: { Response } }) =>
    asText(Response) ? { verdict: 'success' } : { verdict: 'failure', reason: 'No response data.' },
};

export const fetchSundayBranches: Service<object, Enveloped<{ SunBrnList: { BranchName: string }[] }>> = {
  name: 'SundayWorkingBranchesList_Req',
  callId: 'SundayWorkingBranchesList',
  says: (reply) => listed(lookedUp(reply)),
};

export interface SundayBranch {
  /** Such as "10 to 13", or two ranges with " and " between. */
  BUS_HRS_FULLDAY: string;
  BUS_HRS_HALFDAY: string;
  BRANCHDETAILS: string;
  MOBILENUMBER: string;
}

export const fetchSundayBranch: Service<
  Envelope<{ brname: string }>,
  Enveloped<{ SunBrnDet: SundayBranch }>
> = {
  name: 'SundayWorkingBranchesDetails_Req',
  callId: 'SundayWorkingBranchesDetails',
  says(reply) {
    const said = lookedUp(reply);
    return said.verdict === 'empty' ? { ...said, reason: 'There is no branch details to show.' } : said;
  },
};

/*
 * Describes the services for joining and viewing insurance schemes, and for looking up or
 * requesting a policy. The scheme services answer with status fields, which `answers` or a
 * stricter check turns into a verdict. The policy services answer inside an envelope with either
 * an object or plain text, so their verdicts come from the content itself. Both orders list no
 * `changes`, and only the policy request sets `proof` to 'none'.
 */
import { asText } from '../runtime/values.ts';
import {
  allOf,
  codes,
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

/**
 * The common reading for scheme services. `fetchSchemeOffer` and `fetchHeldScheme` adapt its input
 * or result instead of repeating it.
 */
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

/**
 * Identifies a scheme together with a customer; the offer, the order and the view of a held scheme
 * all send this pair.
 */
interface OfScheme {
  Scheme: string;
  CustomerId: CustomerId;
}

export const fetchSchemeOffer: Service<OfScheme, ServiceResult & { response: SchemeOffer }> = {
  name: 'SocialSecuritySchemeInit',
  callId: '',
  // The verdict follows the spread in order to override the one from `answers`. Without a
  // `response` it is undefined, whatever the codes say, while the reason is kept.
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
  // Three signals go into the verdict: the outer status, the outer code and the code inside
  // `response`. The outer code has its own short table in place of `codes`; adding failures to it
  // could report a paid premium as a failed order. The remark is taken from the inner `response`.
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
  // The bank's text arrives here as `respMsg`. It is set after the spread so that it reaches
  // `answers` under the name `errorMessage`.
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

/**
 * The lookup and the order call the same service with the same type of request. Nothing here fills
 * in `Option`, so the caller must choose it to suit.
 */
const insurance = { name: 'InsuranceDetails_Req', callId: 'InsuranceDetails' };
const unknownPolicy = 'No information found for this account.';

export const fetchPolicy: Service<AboutInsurance, Enveloped<{ PolicyInfo: PolicyInfo } | string>> = {
  ...insurance,
  // The test for missing records comes first, since such text would otherwise end as a failure.
  // "No record found" and "No Records Found today" both give 'empty', because the pattern ignores
  // case and checks only the beginning. An object with `PolicyInfo` is a success; other text is a
  // failure with that text as its reason.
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
  // Any text counts as a success, even one that declines in words. The verdict only means that the
  // bank has replied, so the reason must be shown to the customer.
  says({ OMBRINMOBRES: { Response } }) {
    const reason = asText(Response);
    return reason ? { verdict: 'success', reason } : { verdict: 'failure', reason: unknownPolicy };
  },
};

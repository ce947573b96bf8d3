import type { OpenMessageCode } from '../appconfig/catalogue.ts';
import { meant, statuses } from './answers.ts';
import type { Notice, Service } from './service.ts';

/* The answers of the bill aggregator, through which the bank pays bills and recharges. */

/** The sender and purpose of a request, in the order in which the aggregator reads them. */
export type BillDeskHeader = Record<string, string>;

export interface PayingAccount {
  account_number: string;
  ifsc: string;
  payment_method: string;
}

interface Refusal {
  error_code?: string;
  message?: string;
}

export interface BillDeskAnswer<Response> {
  StatusCode?: string;
  Status?: string;
  Response?: Response;
  ErrorResponse?: Refusal;
  ErrorMessage?: string;
  /** "N" beside an empty list. */
  valid?: string;
}

/** The aggregator's answer, with the status that some services add. */
export interface BillDeskReply<Response> {
  /** Why the bank hasn't asked the aggregator. */
  errormessage?: string;
  StatusCode?: string;
  BillDeskRes?: BillDeskAnswer<Response>;
}

/** What the customer reads if there is no good answer. */
interface Rules<Response> {
  /** With the aggregator's own reason. */
  reason?: OpenMessageCode;
  /** It gives no reason. */
  unclear?: Notice;
  /** It doesn't even say that it refuses. */
  odd?: Notice;
  /** The bank has answered, but the aggregator hasn't, or its answer lacks what was asked for. */
  missing?: Notice;
  /** Without this the answer is missing: by default, what was asked for. */
  content?(answer: BillDeskAnswer<Response>): unknown;
}

export const noAnswer: Notice = ['PLQ-ERROR-001', 'No response from external system.Please try again.'];
export const noDetails: Notice = [
  'PLQ-ERROR-001',
  'Unable to fetch the details, Please try again after sometime.',
];
export const aggregatorUnavailable: Notice = ['PLQ-ERROR-001', 'Service unavailable'];

/** Why an answer of the aggregator can't be used. Returns undefined if it can. */
export function aggregatorRefusal<Response>(
  { StatusCode: outer, BillDeskRes, errormessage }: BillDeskReply<Response>,
  {
    reason = 'PLQ-INFORMATION',
    unclear = noAnswer,
    odd = unclear,
    missing = noDetails,
    content = ({ Response }) => Response,
  }: Rules<Response> = {},
): Notice | undefined {
  if (!BillDeskRes) return errormessage ? ['PLQ-ERROR', errormessage] : missing;
  const { StatusCode, Status, ErrorResponse, ErrorMessage, valid } = BillDeskRes;
  // Some services have their status beside the answer. Customers are only told that they have no bills if the
  // aggregator says so.
  const hasNone = valid === 'N' || outer === '2';
  const isDone =
    hasNone ||
    (!outer ? StatusCode === '200' && (!Status || meant(Status, statuses) === 'success') : outer === '0');
  if (isDone && !ErrorResponse?.error_code) {
    return hasNone || content(BillDeskRes) ? undefined : missing;
  }
  if (ErrorResponse?.message) return [reason, ErrorResponse?.message];
  if (ErrorMessage) return ['PLQ-ERROR-001', ErrorMessage];
  return meant(Status, statuses) === 'failure' ? unclear : odd;
}

/** For the row of a service that the aggregator answers. */
export function answeredByBillDesk<Response>(
  rules: Rules<Response> = {},
): Required<Pick<Service<object, BillDeskReply<Response>>, 'says' | 'failure'>> {
  return {
    says(reply) {
      const notice = aggregatorRefusal(reply, rules);
      return notice ? { verdict: 'failure', notice } : { verdict: 'success' };
    },
    failure: { any: noAnswer },
  };
}

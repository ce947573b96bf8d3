import type { OpenMessageCode } from '../appconfig/catalogue.ts';
import { meant, statuses } from './answers.ts';
import type { Notice, Service } from './service.ts';

/*
 * How the bill aggregator answers, through which the bank pays bills and recharges.
 */

/** Who asks and for what, in the order in which the aggregator reads it. */
export type BillDeskHeader = Record<string, string>;

/** The account that pays, as the aggregator knows it. */
export interface PayingAccount {
  account_number: string;
  ifsc: string;
  payment_method: string;
}

/** Why it refuses. */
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

/** What the aggregator has sent, with the status that some services set beside it. */
export interface BillDeskReply<Response> {
  /** Why the bank hasn't asked the aggregator. */
  errormessage?: string;
  StatusCode?: string;
  BillDeskRes?: BillDeskAnswer<Response>;
}

/** What the customer reads where there is no good answer. */
interface Rules<Response> {
  /** With the aggregator's own reason. */
  reason?: OpenMessageCode;
  /** It gives no reason. */
  unclear?: Notice;
  /** It doesn't even say that it refuses. */
  odd?: Notice;
  /** The bank has answered, and the aggregator hasn't, or not with what was asked for. */
  missing?: Notice;
  /** Without this the answer is missing. */
  content?(answer: BillDeskAnswer<Response>): unknown;
}

export const noAnswer: Notice = ['PLQ-ERROR-001', 'No response from external system.Please try again.'];
export const noDetails: Notice = [
  'PLQ-ERROR-001',
  'Unable to fetch the details, Please try again after sometime.',
];
export const unavailable: Notice = ['PLQ-ERROR-001', 'Service unavailable'];

/** Why an answer of the aggregator is no good; nothing when it is. */
export function refusalOf<Response>(
  { StatusCode: outer, BillDeskRes, errormessage }: BillDeskReply<Response>,
  {
    reason = 'PLQ-INFORMATION',
    unclear = noAnswer,
    odd = unclear,
    missing = noDetails,
    content,
  }: Rules<Response> = {},
): Notice | undefined {
  if (!BillDeskRes) return errormessage ? ['PLQ-ERROR', errormessage] : missing;
  const { StatusCode, Status, ErrorResponse, ErrorMessage, valid } = BillDeskRes;
  // Some services have their status beside the answer; there "2" is an empty list.
  const isDone =
    valid === 'N' ||
    (!outer
      ? StatusCode === '200' && (!Status || meant(Status, statuses) === 'success')
      : /^[02]$/.test(outer));
  if (isDone && !ErrorResponse?.error_code) {
    return !content || content(BillDeskRes) ? undefined : missing;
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
      const notice = refusalOf(reply, rules);
      return notice ? { verdict: 'failure', notice } : { verdict: 'success' };
    },
    failure: { any: noAnswer },
  };
}

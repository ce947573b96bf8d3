import type { MessageCode } from '../../runtime/messages.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { type CallOptions, callBank, type Notice } from '../callBank.ts';
import type { Payer } from '../payer.ts';
import { tell } from '../question.ts';
import type { Biller } from './record.ts';

/**
 * Header of a request to the bill aggregator, which reads the members in their order. A service that wants to know
 * about the customer finds him at the end, with whatever else it asks for.
 */
export function billDeskHeader(named?: Record<string, string>, more: Record<string, string> = {}): object {
  return {
    sourceid: '',
    ...(!named && { customerid: '' }),
    'bd-traceid': '',
    'bd-timestamp': '',
    authorization: '',
    ...named,
    ...more,
  };
}

/** How the aggregator names a customer, in the order in which it reads him. */
export function billDeskPerson({ name = '', mobile = '', email = '', pan = '' }: Partial<Payer>) {
  return {
    email_alt: '',
    firstname: name,
    mobile_alt: '',
    mobile,
    aadhaar: '',
    pan,
    email,
    lastname: '',
  };
}

/** What the bank notes about a payment to a biller, beside who pays. */
export function billDeskPayment(
  { biller_name, billerid, biller_category }: Biller,
  paymentType: 'PAYMENT' | 'BILLPAYMENT' | 'RECHARGE',
  subPaymentType = '',
) {
  const uniqueMsgId = fernlight.app.common.getUniqueMsgId();
  return { paymentType, subPaymentType, uniqueMsgId, biller_name, billerid, biller_category };
}

/** What the aggregator has sent, with the status that some services set beside it. */
export interface BillDeskReply<Response> {
  /** Why the bank hasn't asked the aggregator. */
  errormessage?: string;
  StatusCode?: string;
  BillDeskRes?: {
    StatusCode?: string;
    Status?: string;
    Response?: Response;
    ErrorResponse?: { error_code?: string; message?: string };
    ErrorMessage?: string;
    /** "N" beside an empty list. */
    valid?: string;
  };
}

/** What the customer reads where there is no good answer. */
export interface BillDeskRefusals {
  /** With the aggregator's own reason. */
  reason?: MessageCode;
  /** It gives no reason. */
  unclear?: Notice;
  /** It doesn't even say that it refuses. */
  odd?: Notice;
  /** The bank has answered, and the aggregator hasn't. */
  missing?: Notice;
}

export const noAnswer: Notice = ['PLQ-ERROR-001', 'No response from external system.Please try again.'];
export const noDetails: Notice = [
  'PLQ-ERROR-001',
  'Unable to fetch the details, Please try again after sometime.',
];

/** Why an answer of the aggregator is no good; nothing when it is. */
export function readBillDeskRefusal(
  { StatusCode: outer, BillDeskRes, errormessage }: BillDeskReply<unknown>,
  {
    reason = 'PLQ-INFORMATION',
    unclear = noAnswer,
    odd = unclear,
    missing = noDetails,
  }: BillDeskRefusals = {},
): Notice | undefined {
  if (!BillDeskRes) return errormessage ? ['PLQ-ERROR', errormessage] : missing;
  const { StatusCode, Status, ErrorResponse, ErrorMessage, valid } = BillDeskRes;
  // Some services have their status beside the answer; there "2" is an empty list.
  const isDone =
    valid === 'N' ||
    (outer === undefined
      ? StatusCode === '200' && (Status ?? 'success') === 'success'
      : /^[02]$/.test(outer));
  if (isDone && !ErrorResponse?.error_code) return undefined;
  if (ErrorResponse?.message) return [reason, ErrorResponse.message];
  if (ErrorMessage) return ['PLQ-ERROR-001', ErrorMessage];
  return Status === 'failure' ? unclear : odd;
}

/** Asks the aggregator. Answers its whole reply, or nothing once the customer knows why there is none. */
export async function askBillDesk<Response, More = object>(
  service: string,
  body: object,
  { refusals, failure, ...options }: CallOptions & { refusals?: BillDeskRefusals } = {},
): Promise<(BillDeskReply<Response> & More) | undefined> {
  const reply = await callBank<BillDeskReply<Response> & More>(service, body, {
    ...options,
    failure: { any: noAnswer, ...failure },
  });
  if (!reply) return undefined;
  const refusal = readBillDeskRefusal(reply, refusals);
  if (refusal) await tell(...refusal);
  return refusal ? undefined : reply;
}

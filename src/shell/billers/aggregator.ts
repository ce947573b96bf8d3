import { type CallOptions, callBank, type Notice } from '../callBank';
import { tell } from '../question';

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

/** What the aggregator has sent, with the status that some services set beside it. */
export interface BillDeskReply<Response> {
  StatusCode?: string | number;
  BillDeskRes?: {
    StatusCode?: string | number;
    Status?: string;
    Response?: Response;
    ErrorResponse?: { error_code?: string; message?: string };
    ErrorMessage?: string;
  };
}

export const noBillDeskAnswer = 'No response from external system.Please try again.';

/** Why an answer of the aggregator is no good; nothing when it is. `unclear` is said when it gives no reason. */
export function readBillDeskRefusal(
  { StatusCode: outer, BillDeskRes }: BillDeskReply<unknown>,
  unclear = noBillDeskAnswer,
): Notice | undefined {
  const { StatusCode, Status, ErrorResponse, ErrorMessage } = BillDeskRes ?? {};
  if (ErrorResponse?.error_code || (ErrorResponse?.message && Status !== 'success')) {
    return ['PLQ-INFORMATION', ErrorResponse.message || unclear];
  }
  // Some services have their status beside the answer; there "2" is an empty list.
  const isDone =
    outer === undefined ? String(StatusCode) === '200' && Status === 'success' : /^[02]$/.test(String(outer));
  return BillDeskRes && isDone ? undefined : ['PLQ-ERROR-001', ErrorMessage || unclear];
}

/** Asks the aggregator. Answers its whole reply, or nothing once the customer knows why there is none. */
export async function askBillDesk<Response, More = object>(
  service: string,
  body: object,
  { unclear, ...options }: CallOptions & { unclear?: string } = {},
): Promise<(BillDeskReply<Response> & More) | undefined> {
  const reply = await callBank<BillDeskReply<Response> & More>(service, body, options);
  if (!reply) return undefined;
  const refusal = readBillDeskRefusal(reply, unclear);
  if (refusal) await tell(...refusal);
  return refusal ? undefined : reply;
}

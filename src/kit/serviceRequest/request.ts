import type { CustomerId } from '../../bank/ids.ts';
import { type Documents, type NewValues, requestChange } from '../../bank/serviceRequests.ts';
import { showRequests } from '../../shell/documents/serviceRequests.ts';
import { homeBranchCode } from '../../shell/users/demographics.ts';
import type { SendRules } from '../authorise/sendOnce.ts';
import type { Effect } from '../authorise/unseen.ts';
import { type OrderStep, order } from '../order/order.ts';

/**
 * For everything that clerks carry out: the bank's answer only says that they have the request. The list of requests
 * shows the rest.
 */
export const forClerks: Effect & { kind: 'change' } & Pick<SendRules, 'titles'> = {
  kind: 'change',
  seenIn: ['your requests', showRequests],
  titles: { success: 'The bank has your request' },
};

export interface ServiceRequest<Draft> extends Pick<SendRules, 'answered' | 'callId'> {
  /** The bank's names for the request, and for its step in the workflow. */
  service: string | ((draft: Draft) => string);
  step: string;
  /** What it asks for. The order's documents are sent with it. */
  parameters(draft: Draft): NewValues;
  /** Branch that deals with it; the customer's own unless given. */
  branch?(draft: Draft): string;
  /** Only some requests name the customer. */
  customer?(): CustomerId | undefined;
}

/** The step of an order that raises a service request with the MPIN. The steps after it can name the ticket. */
export function raiseRequest<Draft extends { documents?: Documents }>({
  service,
  step,
  parameters,
  branch = () => homeBranchCode(),
  customer,
  answered,
  callId,
}: ServiceRequest<Draft>): OrderStep<Draft> {
  return order(requestChange, {
    ...forClerks,
    answered,
    callId,
    request: (asked: Draft) => ({
      Parameters: { ...parameters(asked), ...asked.documents },
      BranchCode: branch(asked),
      srxfnxds: step,
      ServiceName: typeof service === 'function' ? service(asked) : service,
      ...(customer && { CustomerID: customer() }),
    }),
  });
}

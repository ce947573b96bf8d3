import type { Service } from '../../../bank/service.ts';
import { type CallOptions, callBank } from '../../../shell/callBank.ts';

interface Request {
  asbaWebService: { request: { customerId: string } };
}

/**
 * Returns the customer's records with a service, if any, or undefined after telling the customer why they can't be
 * shown.
 */
export async function fetchOwn<Found extends object>(
  service: Service<Request, { asbaWebService: { response: Found } }>,
  options?: CallOptions,
): Promise<Partial<Found> | undefined> {
  const { custId: customerId } = Qzr.custDetails;
  let none: Partial<Found> | undefined;
  const noRecords = () => {
    none = {};
  };
  const request = { asbaWebService: { request: { customerId } } };
  const reply = await callBank(service, request, { ...options, noRecords });
  return reply?.asbaWebService.response || none;
}

import type { Service } from '../../../bank/service.ts';
import { type CallOptions, callBank } from '../../../shell/callBank.ts';

interface Request {
  asbaWebService: { request: { customerId: string } };
}

/** What the customer has with a service, if anything; nothing once he knows why that can't be shown. */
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

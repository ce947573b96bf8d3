import type { CustomerId } from '../../../bank/ids.ts';
import type { Service } from '../../../bank/service.ts';
import type { CallOptions } from '../../../shell/requests/callBank.ts';
import { fetchRecords } from '../../../shell/requests/fetchRecords.ts';

interface Request {
  asbaWebService: { request: { customerId: CustomerId } };
}

/**
 * Returns the customer's records with a service, if any, or undefined after telling the customer why they can't be
 * shown.
 */
export async function fetchOwn<Found extends object>(
  service: Service<Request, { asbaWebService: { response: Found } }>,
  options?: CallOptions,
): Promise<Partial<Found> | undefined> {
  const request = { asbaWebService: { request: { customerId: Qzr.custDetails.custId } } };
  const reply = await fetchRecords(service, request, options);
  return reply && (reply.asbaWebService?.response ?? {});
}

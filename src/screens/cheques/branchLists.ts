import type { Service } from '../../bank/service.ts';
import { pick } from '../../kit/picker/picker.ts';
import { callBank } from '../../shell/callBank.ts';

/** Lets the customer select from one of the bank's lists of places. */
export async function lookUp<Request extends object, Place>(
  service: Service<Request, Place[]>,
  request: Request,
  title: string,
  nameOf: (place: Place) => string,
): Promise<Place | undefined> {
  const places = await callBank(service, request);
  return (
    places && pick({ title, from: places, show: (place) => ({ title: nameOf(place) }), search: 'Search' })
  );
}

import { fetchPlace } from '../../../bank/trains.ts';
import { definePinCode } from '../../../kit/pinCode/pinCode.ts';
import { callBank } from '../../../shell/requests/callBank.ts';

/** A PIN code, with the state and the city that the railway has for it. */
export const defineRailwayPin = (id: ElementId) =>
  definePinCode(id, async (pinCode, options) => {
    const reply = await callBank(fetchPlace, { GetStateCityEnq: { pinCode } }, options);
    if (!reply) return undefined;
    const { state, cityList } = reply.Response;
    return { state, city: [cityList].flat()[0] ?? '' };
  });

/** Returns the post offices of a city, or undefined after telling the customer why there are none. */
export async function fetchPostOffices(pinCode: string, city: string): Promise<string[] | undefined> {
  const reply = await callBank(fetchPlace, { GetStateCityEnq: { pinCode, city } });
  return reply && (reply.Response.postofficeList ?? []);
}

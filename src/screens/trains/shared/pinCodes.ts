import { definePinCode } from '../../../kit/pinCode/pinCode.ts';
import { asList } from '../../../shell/callBank.ts';
import { askRailway } from './service.ts';

interface PlaceReply {
  Response: { state: string; cityList: string; postofficeList?: string | string[] };
}

const askPlace = (GetStateCityEnq: { pinCode: string; city?: string }) =>
  askRailway<PlaceReply>('IrctcGetstateCity', { GetStateCityEnq }, { otherCode: ['QZR-LOGIN-TECH'] });

/** A PIN code, with the state and the city that the railway has for it. */
export const defineRailwayPin = (id: string) =>
  definePinCode(id, async (pinCode) => {
    const reply = await askPlace({ pinCode });
    return reply && { state: reply.Response.state, city: reply.Response.cityList };
  });

/** The post offices of a city; nothing once the customer knows why there are none. */
export async function fetchPostOffices(pinCode: string, city: string): Promise<string[] | undefined> {
  const reply = await askPlace({ pinCode, city });
  return reply && asList(reply.Response.postofficeList);
}

import { listed } from './answers.ts';
import type { CustomerId } from './ids.ts';
import type { ChangeService, Service } from './service.ts';

/** A payment that the customer has saved to make again. */
export interface Favourite {
  custid: CustomerId;
  /** Kind of payment, such as "OWN" or "NEFT". */
  moduletype: string;
  fromaccount: string;
  toaccount: string;
  amount: number | string;
  field1?: string;
  field2?: string;
  field3?: string;
  field4?: string;
  nickname?: string;
  favid?: string;
}

export const listFavourites: Service<
  { tbMbFavourite: { custid: CustomerId } },
  { tbMbFavourite?: Favourite[] }
> = {
  name: 'Favorite_Query',
  callId: 'Favorite',
  says: (answer) => ({ verdict: listed(answer, answer.tbMbFavourite) }),
};

export const saveFavourite: ChangeService<{ tbMbFavourite: Favourite }, object> = {
  name: 'Favorite_New',
  changes: ['favourites'],
  reply: 'Favorite_Res',
  callId: 'insert',
};

export const removeFavourite: ChangeService<
  { tbMbFavourite: { custid: CustomerId; favid: string | undefined } },
  object
> = {
  name: 'Favorite_Delete',
  changes: ['favourites'],
  reply: 'Favorite_Res',
  callId: 'favouriteSet',
  failure: { otherCode: 'own text', withoutText: ['VYL-PLQ-DELFAV'] },
};

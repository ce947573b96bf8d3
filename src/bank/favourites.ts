import type { Favourite } from '../kit/favourites/favourites.ts';
import { listed } from './answers.ts';
import type { ChangeService, Service } from './service.ts';

/** The payments that a customer has saved. */
export const listFavourites: Service<{ tbMbFavourite: { custid: string } }, { tbMbFavourite?: Favourite[] }> =
  {
    name: 'Favorite_Query',
    callId: 'Favorite',
    says: (answer) => ({ look: listed(answer, answer.tbMbFavourite) }),
  };

export const saveFavourite: ChangeService<{ tbMbFavourite: Favourite }, object> = {
  name: 'Favorite_New',
  changes: ['favourites'],
  reply: 'Favorite_Res',
  callId: 'insert',
};

export const removeFavourite: ChangeService<{ tbMbFavourite: { custid: string; favid?: string } }, object> = {
  name: 'Favorite_Delete',
  changes: ['favourites'],
  reply: 'Favorite_Res',
  callId: 'favouriteSet',
  failure: { otherCode: 'own text' },
};

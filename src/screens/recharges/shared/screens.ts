import type { Favourite } from '../../../bank/favourites.ts';
import { screenWith } from '../../../shell/navigation/given.ts';

/* Recharges are opened with the favourite to pay again, if any. */

export const newRecharge = screenWith<Favourite | undefined>('MobileRecharge');
export const televisionRecharge = screenWith<Favourite>('DTHRecharge');

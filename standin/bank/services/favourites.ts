import type { Favourite } from '../../../src/kit/favourites/favourites';
import { perPhone } from '../phone';
import { refuse, type Services } from '../service';

const saved = perPhone(() => [] as Favourite[]);
let count = 0;

export const services: Services = {
  Favorite_Query: (_request, phone) =>
    saved(phone).length > 0 ? { tbMbFavourite: saved(phone) } : refuse('VYL_FM_EX_038', 'No records'),
  Favorite_New: ({ tbMbFavourite: favourite }, phone) => {
    count += 1;
    saved(phone).push({ ...favourite, favid: String(count) });
    return {};
  },
  Favorite_Delete: ({ tbMbFavourite: { favid } }, phone) => {
    const list = saved(phone);
    list.splice(
      list.findIndex((favourite) => favourite.favid === favid),
      1,
    );
    return {};
  },
};

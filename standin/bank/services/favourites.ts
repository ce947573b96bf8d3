import type { Favourite } from '../../../src/kit/favourites/favourites.ts';
import { perPhone } from '../phone.ts';
import { refuse, type Services } from '../service.ts';

/** What the customer has saved, the latest first. */
const saved = perPhone(({ customer, ledger }): Favourite[] => {
  const payer = { custid: customer.id, fromaccount: ledger[0].number };
  return [
    {
      ...payer,
      favid: 'A1',
      nickname: 'My phone',
      moduletype: 'RCHGMOBILE',
      toaccount: 'Vayu Mobile',
      amount: 299,
      field1: 'VAYP',
      field2: customer.mobile,
      field3: 'Mobile Number',
    },
    {
      ...payer,
      favid: 'A2',
      nickname: 'Pocket money',
      moduletype: 'WITHIN',
      toaccount: '50100033445566',
      amount: 500,
      field1: 'Ravi Menon',
    },
  ];
});
let count = 0;

export const services: Services = {
  Favorite_Query: (_request, phone) =>
    saved(phone).length > 0 ? { tbMbFavourite: saved(phone) } : refuse('VYL_FM_EX_038', 'No records'),
  Favorite_New: ({ tbMbFavourite: favourite }, phone) => {
    count += 1;
    saved(phone).unshift({ ...favourite, favid: String(count) });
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

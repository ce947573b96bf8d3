/*
 * Keeps the saved payments of each phone, starting with two samples, and answers the requests to
 * list, add and delete them. The handlers and forgetPayee change the same array in place, so the
 * next listing shows the change. An empty list is answered with a refusal.
 */
import {
  type Favourite,
  listFavourites,
  removeFavourite,
  saveFavourite,
} from '../../../src/bank/favourites.ts';
import { agree } from '../agree.ts';
import { findAccount } from '../ledger.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, refuse, type Searchable, type Services } from '../service.ts';

/** What the customer has saved, the latest first. */
export const saved = perPhone(({ customer, ledger }): Favourite[] => {
  const payer = { custid: customer.custId, fromaccount: ledger[0].number };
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
      fromaccount: (ledger[1] ?? ledger[0]).number,
      favid: 'A2',
      nickname: 'Pocket money',
      moduletype: 'WITHIN',
      toaccount: '50100033445566',
      amount: 500,
      field1: 'Ravi Menon',
    },
  ];
});
/**
 * Shared by the phones. New ids are "1", "2" and so on, which can't clash with the samples' A1 and
 * A2.
 */
let count = 0;

/** Removes the favourites that pay a removed payee. */
export function forgetPayee(phone: Phone, account?: string): void {
  const list = saved(phone);
  // Without an account everything is kept. With 50100033445566, the sample "Pocket money" goes and
  // "My phone" stays.
  const others = list.filter(({ toaccount }) => !account || toaccount !== account);
  // Refills the same array, since a new one would not reach the list that saved hands out.
  list.splice(0, list.length, ...others);
}

export const searchable: Searchable[] = [
  { name: 'Favourites', action: 'Favourites', words: 'saved payments, pay again' },
];

export const services: Services = {
  Favorite_Query: answers(listFavourites, (_request, phone) =>
    saved(phone).length > 0 ? { tbMbFavourite: saved(phone) } : refuse('VYL_FM_EX_038', 'No records'),
  ),
  Favorite_New: answers(saveFavourite, ({ tbMbFavourite: favourite }, phone) => {
    agree(favourite, { custid: phone.customer.custId });
    findAccount(phone.ledger, favourite.fromaccount);
    count += 1;
    // The new favid comes after the spread so that it wins over one in the request, and unshift
    // keeps the latest first.
    saved(phone).unshift({ ...favourite, favid: String(count) });
    return {};
  }),
  Favorite_Delete: answers(removeFavourite, ({ tbMbFavourite: { favid } }, phone) => {
    const list = saved(phone);
    const place = list.findIndex((favourite) => favourite.favid === favid);
    // An unknown id gives -1, and splice would then take away the last favourite. Deleting twice
    // therefore changes nothing and still succeeds.
    if (place >= 0) list.splice(place, 1);
    return {};
  }),
};

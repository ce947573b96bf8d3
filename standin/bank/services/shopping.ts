/*
 * Lists the shopping categories for the search, logs the app in to the shopping portal and takes
 * payments for its orders. The login hands out a new random token each time and keeps no record of
 * it here. A payment runs inside authorised and ends as a debit in the phone's ledger.
 */
import { randomUUID } from 'node:crypto';
import { loginToPortal, payPortalOrder } from '../../../src/bank/shopping.ts';
import { hundredths } from '../../../src/shell/amounts/moneySums.ts';
import { accountOf, agree } from '../agree.ts';
import { authorised } from '../authorised.ts';
import { debit } from '../ledger.ts';
import { answers, type Searchable, type Services } from '../service.ts';

export const searchable: Searchable[] = [
  { name: 'Bus tickets', action: 'Bus', words: 'book a bus, travel' },
  { name: 'Cabs', action: 'Cabs', words: 'taxi, ride' },
  { name: 'Flights', action: 'Flights', words: 'book a flight, plane, air ticket, travel' },
  { name: 'Hotels', action: 'Hotels', words: 'book a room, stay, travel' },
  { name: 'Food', action: 'ONDC Food', words: 'order food, restaurant' },
  { name: 'Groceries', action: 'ONDC Groceries', words: 'vegetables, supermarket' },
  { name: 'Fashion', action: 'ONDC Fashion', words: 'clothes, shoes' },
  { name: 'Shopping', action: 'QZR Bazaro', words: 'shop, buy, bazaro' },
];

export const services: Services = {
  TapzoLoginServiceCustom: answers(loginToPortal, () => ({ status: 'success', token: randomUUID() })),
  ThreeFactorAuth_Nuclei: authorised(payPortalOrder(''), (order, phone) => {
    const { FromAcc, FromAccType, PaymentAmt } = order;
    // The account type in the order has to match the account it names, and this is compared before
    // any money leaves it.
    agree({ FromAccType }, { FromAccType: accountOf(phone, FromAcc).Flg });
    debit(phone.ledger, FromAcc, hundredths(PaymentAmt), 'Shopping portal');
    return { status: 'success' };
  }),
};

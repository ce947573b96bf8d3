/*
 * Offers paying a contact in the search and answers the request for recent payees with the
 * contacts that upiOf gives for the phone.
 */
import { listRecentPayees } from '../../../src/bank/contacts.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { upiOf } from '../upi.ts';

export const searchable: Searchable[] = [
  {
    name: 'Pay a contact',
    action: 'Pay Contacts',
    words: 'pay a friend, friend, phone number, mobile number, upi, send',
  },
];

export const services: Services = {
  UPIFetchPayToContactList: answers(listRecentPayees, (_request, phone) => ({
    StatusCode: '0',
    Response: upiOf(phone).contacts,
  })),
};

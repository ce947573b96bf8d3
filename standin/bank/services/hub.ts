/*
 * Answers two requests of the services menu and keeps no state of its own. The wish for a call
 * gets a fixed text. The agency accounts are the phone's account records whose Flg is CA, and a
 * customer without one gets an empty array with the success code.
 */
import { askForCall, listAgencyAccounts } from '../../../src/bank/hub.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { accountRecords } from './accounts.ts';

export const searchable: Searchable[] = [
  {
    name: 'Ask the bank to call you',
    action: 'CallBackService',
    words: 'call back, phone, talk to somebody',
  },
  { name: 'Send feedback', action: 'Feedback', words: 'suggestion, tell the bank' },
  { name: 'Refer a friend', action: 'ReferFriend', words: 'invite, share the app' },
];

/** What the services menu asks for. */
export const services: Services = {
  CallBackService: answers(askForCall, () => ({
    OMBRINMOBRES: { Response: 'We will call you within two hours.' },
  })),
  PFMSEPAInitValidator: answers(listAgencyAccounts, (_request, phone) => ({
    PFMSAuthorizationResp: {
      statusCode: '0',
      response: { CASAAccountArray: accountRecords(phone).filter(({ Flg }) => Flg === 'CA') },
    },
  })),
};

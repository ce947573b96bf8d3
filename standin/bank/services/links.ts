import { reportRead } from '../../../src/bank/links.ts';
import { answers, type Searchable, type Services } from '../service.ts';

export const searchable: Searchable[] = [
  { name: 'Notifications', action: 'Notifications', words: 'messages from the bank, alerts' },
];

/** What the app reports about notifications. */
export const services: Services = {
  PushNotificationStatusChangeImpl: answers(reportRead, () => ({})),
};

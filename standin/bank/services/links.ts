import type { Searchable, Services } from '../service.ts';

export const searchable: Searchable[] = [
  { name: 'Notifications', action: 'Notifications', words: 'messages from the bank, alerts' },
];

/** What the bank hears of its notifications. */
export const services: Services = {
  PushNotificationStatusChangeImpl: () => ({}),
};

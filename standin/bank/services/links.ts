import type { Services } from '../service.ts';

/** What the bank hears of its notifications. */
export const services: Services = {
  PushNotificationStatusChangeImpl: () => ({}),
};

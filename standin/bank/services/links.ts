import type { Services } from '../service';

/** What the bank hears of its notifications. */
export const services: Services = {
  PushNotificationStatusChangeImpl: () => ({}),
};

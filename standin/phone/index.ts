/**
 * Stands in for the phone's native container when the app runs in a browser on a desk. `phone` on the page
 * is for the hand that holds the phone: a person at the console, the panel beside the app, or a test.
 */
import { service } from './answer';
import { appMembers, extensionService, fireIdleTimer, pressBack } from './appLife';
import { databaseMembers } from './database';
import { deviceMembers } from './device';
import { receiveSms, smsMembers } from './sms';
import { state } from './state';

const members: Record<string, unknown> = {
  ...deviceMembers,
  ...databaseMembers,
  ...smsMembers,
  ...appMembers,
};

const container = new Proxy(members, {
  get: (known, name: string) =>
    known[name] ??
    service(() => {
      throw new Error(`This phone has no ${name}`);
    }),
});

const phone = Object.assign(state, { receiveSms, fireIdleTimer, pressBack });
export type Phone = typeof phone;

Object.assign(window, { Android: container, NSService: extensionService, phone });

import type { Openers } from '../screens.spec.ts';

export const openers: Openers = {
  RemoteShareAlert: () => fernlight.plugin.store('RemoteShareAppLists', ['Screen Helper']),
};

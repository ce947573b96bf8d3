import type { Openers } from '../screens.spec';

export const openers: Openers = {
  RemoteShareAlert: () => fernlight.plugin.store('RemoteShareAppLists', ['Screen Helper']),
};

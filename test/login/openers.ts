import type { Openers } from '../areas.ts';

export const openers: Openers = {
  RemoteShareAlert: () => fernlight.plugin.store('RemoteShareAppLists', ['Screen Helper']),
};

import type { Openers } from '../areas.ts';

export const openers: Openers = { RemoteShareAlert: () => ['Screen Helper'] };

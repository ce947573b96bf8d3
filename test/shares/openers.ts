/*
 * Builds fresh sample data on each call, so callers share no object.
 */
import type { Openers } from '../areas.ts';

export const openers: Openers = {
  ASBARegistrationDetail: () => ({ depositoryName: 'NSDL', dpId: 'IN302814', clientId: '10293847' }),
  BidOnline: () => ({ kind: 'IPO', issue: {}, terms: {} }),
};

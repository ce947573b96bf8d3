import type { Openers } from '../areas.ts';

export const openers: Openers = {
  ASBARegistrationDetail: () => {
    const registration = { depositoryName: 'NSDL', dpId: 'IN302814', clientId: '10293847' };
    fernlight.util.store('EASBA_DETAIL', JSON.stringify(registration));
  },
};

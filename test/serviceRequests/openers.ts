import type { Openers } from '../areas.ts';

export const openers: Openers = {
  RaiseNewGrievance: () => ({ data: [{ TIER1_CODE: 'T1', TIER1_DESC: 'Cards' }] }),
  DigitalPaymentSecurity: () => ({ base64: btoa('Never share an OTP.'), Languages: [] }),
};

import type { Openers } from '../areas.ts';

export const openers: Openers = {
  RaiseNewGrievance: () => {
    Qzr.RaiseNewGrievance = { data: [{ TIER1_CODE: 'T1', TIER1_DESC: 'Cards' }] };
  },
  DigitalPaymentSecurity: () => {
    Qzr.lTermandConditions = btoa('Never share an OTP.');
  },
};

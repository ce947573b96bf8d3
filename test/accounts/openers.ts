import type { Openers } from '../areas.ts';

export const openers: Openers = {
  Interest_Certificate: () => {
    Qzr.InterstCertificateDetails = { response: [], paramvalue: 'Y', FromDate: '', ToDate: '' };
  },
};

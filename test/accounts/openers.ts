import type { Openers } from '../screens.spec.ts';

export const openers: Openers = {
  Interest_Certificate: () => {
    Qzr.InterstCertificateDetails = { response: [], paramvalue: 'Y', FromDate: '', ToDate: '' };
  },
};

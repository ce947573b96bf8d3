/*
 * Gives three transfer screens the same sample payee, built anew on each call.
 */
import type { Openers } from '../areas.ts';

const payee = () => ({
  payee: { payeeName: 'Ravi Menon', benacc: '50100099990000', ifsc: 'SAGA0000031' },
});

export const openers: Openers = {
  TransferImpsMmid: payee,
  TransferOtherAcc: payee,
  TransferWithin: payee,
};

/*
 * Supplies the three screens that need a scanned shop with one, whose amount is left empty.
 */
import type { Openers } from '../areas.ts';

const scanned = () => ({
  merchantId: '4038011234567890',
  merchantName: 'Nandini Stores',
  merchantAmount: '',
  merchantIdVal: 'Bengaluru',
  merchantData: '000201',
});

export const openers: Openers = {
  BQR_Payment: scanned,
  Pre_BQRMerchantDetails: scanned,
  Pre_BQRPayment: scanned,
};

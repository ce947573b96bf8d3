import { unlockForShop } from '../../../bank/bharatQr.ts';
import { order } from '../../../kit/order/order.ts';
import { hundredths } from '../../../shell/amounts/moneySums.ts';
import { shop } from './shop.ts';

/** Customers can still change the amount where they choose their card. The OTP was for the earlier one. */
export const unlockForAmount = order(unlockForShop, {
  request: () => ({}),
  kind: 'inquiry',
  sum: ({ amount }: { amount: string }) => amount,
  payment: ({ amount }) => [shop().merchantId, hundredths(amount)].join(),
  refused: 'open',
  paysOn: ['Pre_BQRPayment'],
});

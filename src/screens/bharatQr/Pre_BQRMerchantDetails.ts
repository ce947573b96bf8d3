import { leavablePanel } from '../../kit/authorise/authorise.ts';
import type { Outcome } from '../../kit/authorise/outcome.ts';
import { orderRoad } from '../../kit/order/order.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { leaveShop } from './shared/navigation.ts';
import { readAmount, shop, showShop } from './shared/shop.ts';

const refusal = 'Unable to process your request. Kindly try again later.';

export const { proceed, backPressed } = orderRoad<{ amount: string }>({
  steps: [
    'form',
    () => {
      const amount = readAmount();
      if (!amount) return false;
      shop().amount = amount;
      return { amount };
    },
    {
      flow: {
        alias: 'PRE_BHARAT_QR_PAYMENT',
        service: 'ThreeFactorAuth_PreLoginServices',
        names: ['launchAuthDivPreBQR', 'validateAuthpreCB'],
      },
      request: () => ({}),
      kind: 'inquiry',
      sum: ({ amount }) => amount,
      // Whatever the bank has against him, it tells only a customer who has logged in.
      read: ({ status }: { status?: string }): Outcome =>
        status === 'success' ? { look: 'success' } : { look: 'failure', reason: refusal },
      refused: 'open',
      paysOn: ['Pre_BQRPayment'],
    },
    () => {
      fernlight.util.launchScreen('Pre_BQRPayment', 9);
      return false;
    },
  ],
  rows: () => [],
  exit: leaveShop,
  views: { authorise: leavablePanel },
});

export function Pre_BQRMerchantDetails_Shown(): void {
  showShop();
}

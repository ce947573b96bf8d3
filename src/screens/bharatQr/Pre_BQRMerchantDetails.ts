import { unlockForShop } from '../../bank/bharatQr.ts';
import { leavablePanel } from '../../kit/authorise/authorise.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { leaveShop, readShopAmount, shop, shopScreens, showShop } from './shared/shop.ts';

export const { proceed, backPressed } = orderFlow<{ amount: string }>({
  steps: [
    'form',
    () => {
      const amount = readShopAmount();
      return amount !== undefined && { amount };
    },
    order(unlockForShop, {
      request: () => ({}),
      kind: 'inquiry',
      sum: ({ amount }) => amount,
      refused: 'open',
      paysOn: ['Pre_BQRPayment'],
    }),
    () => {
      shopScreens.Pre_BQRPayment.open(shop());
      return false;
    },
  ],
  rows: () => [],
  exit: leaveShop,
  views: { authorise: leavablePanel },
});

export function Pre_BQRMerchantDetails_Shown(): void {
  showShop(shop().amount);
}

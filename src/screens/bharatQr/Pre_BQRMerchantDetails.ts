import { orderFlow } from '../../kit/order/order.ts';
import { admitPayment } from '../../shell/formerPayments.ts';
import { askedBy } from './shared/merchant.ts';
import { leaveShop, readShopAmount, shop, shopScreens, showShop } from './shared/shop.ts';
import { unlockForAmount } from './shared/unlock.ts';

export const { proceed, backPressed } = orderFlow<{ amount: string }>({
  steps: [
    'form',
    () => {
      const amount = readShopAmount();
      return amount !== undefined && { amount };
    },
    unlockForAmount,
    async () => {
      // Until here, anybody may have held the phone: only the customer reads what has been paid.
      if (!(await admitPayment(askedBy(shop())))) return 'leave';
      shopScreens.Pre_BQRPayment.open(shop());
      return false;
    },
  ],
  rows: () => [],
  exit: leaveShop,
  panelBack: 'close',
});

export function Pre_BQRMerchantDetails_Shown(): void {
  showShop(shop().amount);
}

/*
 * Takes the amount for a shop before login, has the customer unlock the accounts, then moves on to
 * the payment screen.
 */
import { orderFlow } from '../../kit/order/order.ts';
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
    () => {
      // The record already carries the entered amount, because `readShopAmount` stored it there.
      shopScreens.Pre_BQRPayment.open(shop());
      // Ends this flow here, since the payment screen runs its own.
      return false;
    },
  ],
  rows: () => [],
  exit: leaveShop,
  panelBack: 'close',
});

export function load_Pre_BQRMerchantDetails(): void {
  showShop(shop().amount);
}

import { fillField } from '../../../kit/field/values.ts';
import { isPositiveAmount } from '../../../kit/rules/amountRules.ts';
import { readFields } from '../../../kit/rules/rules.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { setText } from '../../../runtime/page/text.ts';
import { isLoggedIn } from '../../../runtime/server/mark.ts';
import { unsigned } from '../../../shell/amounts/amountTexts.ts';
import { screenWith } from '../../../shell/navigation/given.ts';
import { returnTo } from '../../../shell/navigation/screens.ts';
import type { Merchant } from './merchant.ts';

/** Opened with the shop whose code was read. */
export const shopScreens = {
  BQR_Payment: screenWith<Merchant>('BQR_Payment'),
  Pre_BQRMerchantDetails: screenWith<Merchant>('Pre_BQRMerchantDetails'),
  Pre_BQRPayment: screenWith<Merchant>('Pre_BQRPayment'),
};

/** The shop that the open screen pays. */
export const shop = (): Merchant =>
  shopScreens[fernlight.data.scrid as keyof typeof shopScreens].given() ?? ({} as Merchant);

/** Fills `ShopFields`. The customer can't change an amount that the shop has set. */
export function showShop(entered = ''): void {
  const { merchantId, merchantName, merchantIdVal, merchantAmount } = shop();
  setText('payment__merchantId', merchantId ?? '');
  setText('payment__merchantName', merchantName ?? '');
  setText('payment__merchantId_val', merchantIdVal ?? '');
  fillField('amount', unsigned(merchantAmount || entered));
  (document.getElementById('amount') as HTMLInputElement).disabled = Boolean(merchantAmount);
}

/**
 * Returns the amount without grouping, or undefined after telling the customer what is wrong with it. The shop's
 * record keeps it for another try.
 */
export function readShopAmount(): string | undefined {
  const typed = readFields({
    amount: ['amount', [isPositiveAmount, 'Please enter a valid transfer amount.']],
  });
  if (!typed) return undefined;
  shop().amount = typed.amount;
  return typed.amount;
}

/** Leaves the payment, whatever its state. */
export function leaveShop(): void {
  returnTo(isLoggedIn() ? 'LandingPage' : 'Pre_scanPayMenu');
}

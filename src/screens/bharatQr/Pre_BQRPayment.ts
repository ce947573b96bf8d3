/*
 * Pays a shop by debit card before login. It shares its flow with the payment after login, but
 * adds an unlocking step, sends the MPIN with the order and limits no accounts by relation.
 */
import { payShopBeforeLogin } from '../../bank/bharatQr.ts';
import { order } from '../../kit/order/order.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { takeKeptMpin, unlocked } from '../../shell/payments/payer.ts';
import { type ShopPayment, shopPayment, shopPaymentRequest } from './shared/payment.ts';
import { shop } from './shared/shop.ts';
import { unlockForAmount } from './shared/unlock.ts';

const payment = shopPayment({
  payer: unlocked,
  // Without unlocked accounts the list is empty, and `shopPayment` then tells the customer and
  // leaves.
  accounts: () => Qzr.prelogin.custAccount ?? [],
  unlock: unlockForAmount,
  send: (rules) =>
    order(payShopBeforeLogin, {
      ...rules,
      // The MPIN is taken only when the request is built, after the unlocking step.
      request: (payment: ShopPayment) => ({
        twoFactorAuthReq: { PinNo: takeKeptMpin(), ...shopPaymentRequest(payment, unlocked()) },
      }),
      seenIn: ['your balance after the next login', 'Login'],
    }),
  paid: 'Payment Succesfull',
  // The MPIN is good for one payment only, so another one needs it again.
  again: () => returnTo('Pre_BQRMerchantDetails'),
});

export const { chooseCard, proceed, leave, backPressed } = payment;
/**
 * Passes on the amount from the details screen; one set by the shop's code takes precedence.
 */
export const load_Pre_BQRPayment = (): Promise<void> => payment.start(shop().amount);

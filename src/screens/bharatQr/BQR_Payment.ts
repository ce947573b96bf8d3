import { payShop } from '../../bank/bharatQr.ts';
import { order } from '../../kit/order/order.ts';
import { fetchRelationTypes } from '../../shell/accounts/relations.ts';
import { reportStep } from '../../shell/analytics.ts';
import { loggedIn } from '../../shell/payer.ts';
import { type ShopPayment, shopPayment, shopPaymentRequest } from './shared/payment.ts';

type Event = [screen: string, event: string];
const confirm: Event = ['bharat_qr_confirm', 'bharat_qr_confirm_click'];
const success: Event = ['bharat_qr_success', 'bharat_qr_success_click'];
const events = {
  check: confirm,
  confirm: success,
  success,
  failure: ['bharat_qr_failed', 'bharat_qr_failed'] as Event,
};

const payment = shopPayment({
  payer: loggedIn,
  accounts: () => Qzr.AccountList,
  relations: fetchRelationTypes,
  send: (rules) =>
    order(payShop, {
      ...rules,
      request: (payment: ShopPayment) => ({
        ...shopPaymentRequest(payment, loggedIn()),
        TXN_Amt: payment.amount,
      }),
      events: { submitted: [confirm, ['bharat_qr_auth', 'bharat_qr_auth_click']] },
    }),
  paid: 'Payment Succesful',
  report: (step) => reportStep(...events[step]),
});

export const { chooseCard, proceed, leave, backPressed } = payment;
export const BQR_Payment_Shown = (): Promise<void> => payment.start();

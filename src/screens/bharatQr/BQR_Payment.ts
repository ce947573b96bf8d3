/*
 * Pays a shop by debit card for a customer who has logged in. `shopPayment` holds the whole flow;
 * this supplies the payer, accounts, relations, order and reports that it calls on along the way.
 */
import { payShop } from '../../bank/bharatQr.ts';
import { order } from '../../kit/order/order.ts';
import { payingRelations } from '../../shell/accounts/relations.ts';
import { reportStep, reportTap } from '../../shell/analytics.ts';
import { loggedIn } from '../../shell/payments/payer.ts';
import { type ShopPayment, shopPayment, shopPaymentRequest } from './shared/payment.ts';

const taps = { check: 'bharat_qr_confirm', confirm: 'bharat_qr_success', success: 'bharat_qr_success' };

const payment = shopPayment({
  payer: loggedIn,
  // A function, so the list is read when the cards are fetched and not when the module loads.
  accounts: () => Qzr.AccountList,
  relations: payingRelations.latest,
  send: (rules) =>
    order(payShop, {
      ...rules,
      // The amount goes out twice: as `TranAmt` in the shared request and as `TXN_Amt` here.
      request: (payment: ShopPayment) => ({
        ...shopPaymentRequest(payment, loggedIn()),
        TXN_Amt: payment.amount,
      }),
      events: {
        submitted: [
          ['bharat_qr_confirm', 'bharat_qr_confirm_click'],
          ['bharat_qr_auth', 'bharat_qr_auth_click'],
        ],
      },
    }),
  paid: 'Payment Succesful',
  // `failure` has no entry in `taps`, so it must be split off before the lookup.
  report: (step) => (step === 'failure' ? reportStep('bharat_qr_failed') : reportTap(taps[step])),
});

export const { chooseCard, proceed, leave, backPressed } = payment;
export const load_BQR_Payment = (): Promise<void> => payment.start();

import { fernlight } from '../../runtime/namespace.ts';
import { takeKeptMpin, unlocked } from '../../shell/payer.ts';
import { paymentRequest, shopPayment } from './shared/payment.ts';
import { shop } from './shared/shop.ts';

const payment = shopPayment({
  payer: unlocked,
  accounts: () => Qzr.prelogin.custAccount ?? [],
  send: {
    service: 'BQRAuth',
    request: (order) => ({
      twoFactorAuthReq: { PinNo: takeKeptMpin(), ...paymentRequest(order, unlocked()) },
    }),
    kind: 'money',
    seenIn: ['your balance after the next login', 'Login'],
  },
  paid: 'Payment Succesfull',
  again: restart,
});

/** The MPIN is good for one payment: for another the payer has to prove himself again. */
function restart(): void {
  fernlight.util.launchScreen('Pre_BQRMerchantDetails', 10);
}

export const { chooseCard, proceed, leave, backPressed } = payment;
export const Pre_BQRPayment_Shown = (): Promise<void> => payment.start(shop().amount);

import type { PaymentLaunch } from '../../../bank/upi.ts';
import { type AskedPayment, isSamePayment } from '../../../shell/askedPayments.ts';
import { hundredths } from '../../../shell/moneySums.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

type Launch = Partial<PaymentLaunch>;

/** The payment that waits for the login, or until UPI is ready. It outlives the session. */
let waiting: Launch | undefined;
/** The latest request without an answer. Only the app that sent it still listens for the outcome. */
let latest: Launch | undefined;
belongsTo('customer', {
  forget: () => {
    latest = waiting;
  },
});

/** A payment that another app or a code has begun, and that no screen for it has taken over yet. */
export const waitingPayment = (): Launch | undefined => waiting;

export function letPaymentWait(launch: Launch): void {
  waiting = launch;
  latest = launch;
}

export function takeWaitingPayment(): Launch | undefined {
  const launch = waiting;
  waiting = undefined;
  return launch;
}

/** Another app asks again for what the customer is already paying. */
export function noteAsker(launch: Launch): void {
  latest = launch;
}

/** Whether the app that has asked for a payment waits for its outcome. Each request gets one answer. */
export function takeAsker(launch: Launch): boolean {
  const isWaiting = latest !== undefined && isSamePayment(askedBy(latest), askedBy(launch));
  if (isWaiting) latest = undefined;
  return isWaiting;
}

/** Whether the payee has set the amount. Otherwise the customer decides. */
export function isAmountFixed({ paymentAmt, minPaymentAmt, typed = [] }: Launch): boolean {
  const [amount, least] = [hundredths(paymentAmt), hundredths(minPaymentAmt)];
  return !typed.includes('amount') && amount > 0 && (!(least > 0) || least === amount);
}

export const askedBy = (launch: Launch): AskedPayment => ({
  payee: launch.payeeAddr ?? '',
  name: launch.payeeName || launch.payeeAddr || '',
  amount: (isAmountFixed(launch) && launch.paymentAmt) || '',
  // The code on a shop's counter has the same reference for every payment, but a transaction ID is valid once.
  order: (launch.launchType !== 'QR' && launch.RefID) || launch.tranID,
});

import type { PaymentLaunch } from '../../../bank/upi.ts';
import { type AskedPayment, isSamePayment } from '../../../shell/askedPayments.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

type Launch = Partial<PaymentLaunch>;

/** Waits for the login, or until UPI is ready. It outlives the session. */
let waiting: Launch | undefined;
/** Only the app that has asked last is still listening. */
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

export const isLatestPayment = (launch: Launch): boolean =>
  latest !== undefined && isSamePayment(askedBy(latest), askedBy(launch));

export const askedBy = ({ payeeAddr = '', payeeName, paymentAmt = '', ...launch }: Launch): AskedPayment => ({
  payee: payeeAddr,
  name: payeeName || payeeAddr,
  amount: launch.typed?.includes('amount') ? '' : paymentAmt,
  order: launch.RefID || launch.tranID,
});

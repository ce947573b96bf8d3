import type { PastPayment } from '../../../bank/upiHistory.ts';
import { hasPin, knownAccounts } from './accounts.ts';
import { hasPaid, writtenRemarks } from './history.ts';
import { offerPinWays } from './pinWays.ts';
import { newPayment, newRequest, type PaidBefore } from './screens.ts';

/** The customer's own address in a past payment, and the other side, whichever of them paid. */
function sidesOf(payment: PastPayment): { own: string; other: PaidBefore } {
  const { PAYERADDR, PAYERNAME, PAYEEADDR, PAYEENAME } = payment;
  return hasPaid(payment)
    ? { own: PAYERADDR, other: { address: PAYEEADDR, name: PAYEENAME ?? undefined } }
    : { own: PAYEEADDR, other: { address: PAYERADDR, name: PAYERNAME } };
}

/** Pays from the same account. If it has no UPI PIN, offers to set one. */
export function payAgain(payment: PastPayment): void {
  const { own, other } = sidesOf(payment);
  const account = knownAccounts().find(({ PAYERADDR }) => PAYERADDR === own);
  if (account && !hasPin(account)) offerPinWays(account);
  else newPayment.open({ payer: own, payee: other });
}

/** Only a UPI ID can be asked for money, not an account or a number by which somebody was paid. */
export const canBeAsked = (payment: PastPayment): boolean =>
  !sidesOf(payment).other.address.endsWith('.npci');

export function collectAgain(payment: PastPayment): void {
  const { own, other } = sidesOf(payment);
  newRequest.open({
    receiver: own,
    payer: other,
    amount: payment.PAYERAMOUNT,
    remarks: writtenRemarks(payment),
  });
}

/** A payment can have only one query. */
export const hasQuery = ({ TICKETREFID }: PastPayment): boolean => TICKETREFID !== '0';

import type { LinkedAccount } from '../../../bank/upiAccounts.ts';
import type { PastPayment } from '../../../bank/upiHistory.ts';
import { linkedAccounts } from './accounts.ts';
import { hasPaid, writtenRemarks } from './history.ts';
import { newPayment, newRequest } from './screens.ts';

/** The customer's own account in a past payment, and the other side's address, whichever of them paid. */
async function sidesOf(payment: PastPayment): Promise<{ account: LinkedAccount; other: string } | undefined> {
  const accounts = await linkedAccounts();
  if (!accounts) return undefined;
  const { PAYERADDR, PAYEEADDR } = payment;
  const [own, other] = hasPaid(payment) ? [PAYERADDR, PAYEEADDR] : [PAYEEADDR, PAYERADDR];
  // That account may no longer be linked.
  return { account: accounts.find((one) => one.PAYERADDR === own) ?? accounts[0], other };
}

export async function payAgain(payment: PastPayment): Promise<void> {
  const sides = await sidesOf(payment);
  if (sides) newPayment.open({ account: sides.account, payee: sides.other });
}

export async function collectAgain(payment: PastPayment): Promise<void> {
  const sides = await sidesOf(payment);
  if (!sides) return;
  newRequest.open({
    account: sides.account,
    payer: { address: sides.other },
    amount: payment.PAYERAMOUNT,
    remarks: writtenRemarks(payment),
  });
}

/** A payment can have only one query. */
export const hasQuery = ({ TICKETREFID }: PastPayment): boolean => TICKETREFID !== '0';

import type { PastPayment } from '../../../bank/upiHistory.ts';
import { openScreen } from '../../../shell/screens.ts';
import { linkedAccounts } from './accounts.ts';
import type { RepeatedPayment } from './details.ts';
import { hasPaid, writtenRemarks } from './history.ts';

/** The customer's own account in a past payment, and the other side's address, whichever of them paid. */
async function sidesOf(payment: PastPayment): Promise<RepeatedPayment | undefined> {
  const accounts = await linkedAccounts();
  if (!accounts) return undefined;
  const { PAYERADDR, PAYEEADDR } = payment;
  const [own, other] = hasPaid(payment) ? [PAYERADDR, PAYEEADDR] : [PAYEEADDR, PAYERADDR];
  // That account may no longer be linked.
  const account = accounts.find((one) => one.PAYERADDR === own) ?? accounts[0];
  return { ...account, PAYEEADDR: other };
}

export async function payAgain(payment: PastPayment): Promise<void> {
  const sides = await sidesOf(payment);
  if (!sides) return;
  Qzr.UPIDetails.SMVPAList = sides;
  openScreen('UPI_QuickSend');
}

export async function collectAgain(payment: PastPayment): Promise<void> {
  const sides = await sidesOf(payment);
  if (!sides) return;
  const { PAYERAMOUNT } = payment;
  Qzr.UPIDetails.CMVPAList = { ...sides, PAYERAMOUNT, REMARKS: writtenRemarks(payment) };
  openScreen('UPICollectOptions');
}

export function raiseQuery(payment: PastPayment): void {
  Qzr.UPIDetails.UPITHist.RaiseQueryTxn = payment;
  openScreen('UPIRaiseYourQuery');
}

/** A payment can have only one query. */
export const hasQuery = ({ TICKETREFID }: PastPayment): boolean => TICKETREFID !== '0';

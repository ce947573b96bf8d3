/*
 * Fetches the payments to the electricity board, puts the newest first and fills the list with
 * them. A tap on a row hands that payment's tracking ID and consumer number to showPaymentStatus.
 */
import { type BoardPayment, listBoardPayments } from '../../bank/electricityBoard.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { readDay } from '../../runtime/formats/days.ts';
import { fetchRecords } from '../../shell/requests/fetchRecords.ts';
import { showPaymentStatus } from './shared/electricity.ts';

export async function callTNEBTransaction(): Promise<void> {
  const reply = await fetchRecords(listBoardPayments, { custId: Qzr.custDetails.userId });
  // A missing reply goes to fillList as it is; a reply without payments becomes an empty list.
  fillList('boardPayments', reply && sortDescByDate(reply.TNEBTransaction ?? []));
}

/**
 * A date that can't be read counts as 0, the start of 1970, so that payment ends up below the
 * dated ones.
 */
const timeOf = ({ TRANSACTIONDATE }: BoardPayment): number => readDay(TRANSACTIONDATE)?.getTime() ?? 0;

/**
 * Sorts the given array itself and returns it, without a copy.
 */
export const sortDescByDate = (payments: BoardPayment[]): BoardPayment[] =>
  payments.sort((one, other) => timeOf(other) - timeOf(one));

export async function CallBillStatus(row: Element): Promise<void> {
  const { TRACKID, CONSUMERNO } = recordOf<BoardPayment>(row);
  await showPaymentStatus(TRACKID, CONSUMERNO);
}

/** Also works while the list is still loading. */
export const backPressed = (): void => leaveTo({ screen: 'TNEBMenu' });

export { callTNEBTransaction as load_TNEBTransactions };

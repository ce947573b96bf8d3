import { fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { readDay } from '../../runtime/formats/days.ts';
import { asList, callBank } from '../../shell/callBank.ts';
import { showPaymentStatus } from './shared/electricity.ts';

/** A payment as the bank remembers it. */
export interface BoardPayment {
  TRACKID: string;
  /** With the region's code in front. */
  CONSUMERNO: string;
  /** As "05/09/2026". */
  TRANSACTIONDATE: string;
  AMOUNT?: string;
}

export function TNEBTransactions_Shown(): Promise<void> {
  return callTNEBTransaction();
}

export async function callTNEBTransaction(): Promise<void> {
  let payments: BoardPayment[] | undefined;
  const reply = await callBank(
    'FetchTNEBTransaction',
    { custId: Qzr.custDetails.userId },
    {
      noRecords: () => {
        payments = [];
      },
    },
  );
  payments ??= reply && asList<BoardPayment>(reply.TNEBTransaction);
  if (payments) fillList('boardPayments', sortDescByDate(payments));
  else listFailed('boardPayments');
}

const timeOf = ({ TRANSACTIONDATE }: BoardPayment): number => readDay(TRANSACTIONDATE)?.getTime() ?? 0;

export const sortDescByDate = (payments: BoardPayment[]): BoardPayment[] =>
  payments.sort((one, other) => timeOf(other) - timeOf(one));

export async function CallBillStatus(row: Element): Promise<void> {
  const { TRACKID, CONSUMERNO } = recordOf<BoardPayment>(row);
  await showPaymentStatus(TRACKID, CONSUMERNO);
}

/** Also while the list is still on its way. */
export const backPressed = (): void => leaveTo({ screen: 'TNEBMenu' });

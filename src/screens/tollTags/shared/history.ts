import { listTagTransactions, type TagTransaction, transactionKinds } from '../../../bank/tollTags.ts';
import { writeDate } from '../../../runtime/formats/dates.ts';
import { writtenDay } from '../../../runtime/formats/days.ts';
import { askTags, type Sender } from './channel.ts';

export interface HistoryQuery {
  kind: keyof typeof transactionKinds;
  from: Date;
  to: Date;
  /** All vehicles unless given. */
  vehicle?: string;
  /** The last so many. */
  count: number;
  /** Without a message when it doesn't arrive. */
  background?: boolean;
}

/** What went to and from the customer's tags, the days as he reads them. Nothing when it didn't arrive. */
export async function fetchTagHistory(
  { kind, from, to, vehicle = '0', count, background }: HistoryQuery,
  way?: Sender,
): Promise<TagTransaction[] | undefined> {
  const query = {
    VEHICLENUMBER: vehicle,
    FLAG: transactionKinds[kind],
    FROM_DT: writeDate(from, 'dd-MMM-yyyy'),
    TO_DT: writeDate(to, 'dd-MMM-yyyy'),
    NOOFTRANSACTION: String(count),
  };
  const reply = await askTags(listTagTransactions, query, { ...way, background });
  const written = (transaction: TagTransaction) => ({
    ...transaction,
    TRANSACTIONDATE: writtenDay(transaction.TRANSACTIONDATE),
  });
  return reply && (reply.TRANSACTIONDETAILS ?? []).map(written);
}

import { listTagTransactions, type TagTransaction, tagTransactionKinds } from '../../../bank/tollTags.ts';
import { writeDate } from '../../../runtime/formats/dates.ts';
import { writtenDay } from '../../../runtime/formats/days.ts';
import { askTags, type Sender } from './channel.ts';

export interface TagHistoryQuery {
  kind: keyof typeof tagTransactionKinds;
  from: Date;
  to: Date;
  /** By default, all vehicles. */
  vehicle?: string;
  /** The maximum number of transactions, starting with the latest. */
  count: number;
  /** Shows no message if the history doesn't arrive. */
  background?: boolean;
}

/** Payments to and from the customer's tags, with readable dates. Returns undefined if they don't arrive. */
export async function fetchTagHistory(
  { kind, from, to, vehicle = '0', count, background }: TagHistoryQuery,
  way?: Sender,
): Promise<TagTransaction[] | undefined> {
  const query = {
    VEHICLENUMBER: vehicle,
    FLAG: tagTransactionKinds[kind],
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

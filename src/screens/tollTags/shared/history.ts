import {
  listTagTransactions,
  type TagTransaction,
  type TagTransactionQuery,
} from '../../../bank/tollTags.ts';
import { bankNow } from '../../../runtime/formats/bankNow.ts';
import { writeDate } from '../../../runtime/formats/dates.ts';
import { writtenDay } from '../../../runtime/formats/days.ts';
import { hundredths } from '../../../shell/amounts/moneySums.ts';
import { askTags, type TagCall } from './channel.ts';

/** Payments to and from the customer's tags, as lists show them. Returns undefined if they don't arrive. */
export async function fetchTagHistory(
  query: TagTransactionQuery,
  way?: TagCall,
): Promise<TagTransaction[] | undefined> {
  const reply = await askTags(listTagTransactions, query, way);
  return reply && (reply.TRANSACTIONDETAILS ?? []).map(written);
}

/** The latest transactions of a kind, of all vehicles. */
export function fetchLatest(FLAG: string, way?: TagCall): Promise<TagTransaction[] | undefined> {
  const from = bankNow();
  from.setMonth(from.getMonth() - 2);
  const [FROM_DT, TO_DT] = [from, bankNow()].map((day) => writeDate(day, 'dd-MMM-yyyy'));
  return fetchTagHistory({ VEHICLENUMBER: '0', FLAG, FROM_DT, TO_DT, NOOFTRANSACTION: '10' }, way);
}

function written(transaction: TagTransaction): TagTransaction {
  const { TRANSACTIONDATE, CREDITAMT, DEBITAMT } = transaction;
  // A transaction moves money one way only.
  const [credit, debit] = [CREDITAMT, DEBITAMT].map((amount) => (hundredths(amount) > 0 ? amount : ''));
  return { ...transaction, TRANSACTIONDATE: writtenDay(TRANSACTIONDATE), CREDITAMT: credit, DEBITAMT: debit };
}

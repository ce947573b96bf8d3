import type { TagTransaction } from '../../bank/tollTags.ts';
import { fillList, listFailed } from '../../kit/list/list.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { momentText, readDay } from '../../runtime/formats/days.ts';
import { setText } from '../../runtime/page/text.ts';
import { retrieve } from '../../runtime/store.ts';
import { hundredths } from '../../shell/moneySums.ts';
import { returnTo } from '../../shell/screens.ts';
import { screenOf } from './shared/channel.ts';
import { fetchTagHistory, type TagHistoryQuery } from './shared/history.ts';

/** Keyed by the issuer's codes. */
const kinds: Record<string, [kind: TagHistoryQuery['kind'], title: string]> = {
  1: ['toll', 'Toll Statement'],
  2: ['recharge', 'Topup Statement'],
  3: ['cashback', 'Cashback Statement'],
  4: ['transfer', 'Balance Transfer'],
};

export async function showStatement(): Promise<void> {
  await callStatementDetails();
}

export async function callStatementDetails(): Promise<void> {
  const query = retrieve('FASTAG_STATE');
  if (!query) return;
  const { vehicleNo: vehicle, fromDate, toDate, tranType } = JSON.parse(query);
  const [kind, title] = kinds[tranType];
  setText('header_title', title);
  paintRows('statementRows', [
    ['Vehicle', vehicle],
    ['From', momentText(fromDate)],
    ['To', momentText(toDate)],
  ]);
  const [from, to] = [readDay(fromDate)!, readDay(toDate)!];
  const found = await fetchTagHistory({ kind, from, to, vehicle, count: 50 }, { byRecord: true });
  if (found) fillList('statement', found.map(withoutZero));
  else listFailed('statement');
}

/** A transaction moves money one way only. */
function withoutZero(transaction: TagTransaction): TagTransaction {
  const { CREDITAMT, DEBITAMT } = transaction;
  const [credit, debit] = [CREDITAMT, DEBITAMT].map((amount) => (hundredths(amount) > 0 ? amount : ''));
  return { ...transaction, CREDITAMT: credit, DEBITAMT: debit };
}

export const backPressed = wayBack(() => returnTo(screenOf('FASTagViewStatement')));

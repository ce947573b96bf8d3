/*
 * Shows the transactions of one vehicle's tag for a chosen period. The query comes with the
 * opening of the screen, and without one nothing is painted or fetched. Heading and period rows
 * are painted before the fetch, so they stand even if the history can't be had.
 */
import { fillList } from '../../kit/list/list.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { screenOf } from './shared/channel.ts';
import { fetchTagHistory } from './shared/history.ts';
import { statement } from './shared/screens.ts';

/** By the codes of their kinds. */
const titles: Record<string, string> = {
  1: 'Toll Statement',
  2: 'Topup Statement',
  3: 'Cashback Statement',
  4: 'Balance Transfer',
};

/** The issuer lists no more at once. */
const most = 50;

export async function callStatementDetails(): Promise<void> {
  const query = statement().given();
  if (!query) return;
  const { VEHICLENUMBER, FROM_DT, TO_DT, FLAG } = query;
  setText('header_title', titles[FLAG]);
  paintRows('statementRows', [
    ['Vehicle', VEHICLENUMBER],
    ['From', momentText(FROM_DT)],
    ['To', momentText(TO_DT)],
  ]);
  // The limit goes to the issuer as text, added to the query as it was given.
  const found = await fetchTagHistory({ ...query, NOOFTRANSACTION: String(most) }, { byRecord: true });
  // A full list of 50 may have been cut short, so the note appears. With 49 records, or none after
  // a failure, it stays hidden.
  showIf(found?.length === most, 'onlyLatest');
  fillList('statement', found);
}

export const backPressed = wayBack(() => returnTo(screenOf('FASTagViewStatement')));

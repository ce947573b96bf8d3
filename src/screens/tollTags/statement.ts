import { fillList, listFailed } from '../../kit/list/list.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { setText } from '../../runtime/page/text.ts';
import { retrieve } from '../../runtime/store.ts';
import { returnTo } from '../../shell/screens.ts';
import { screenOf } from './shared/channel.ts';
import { fetchTagHistory } from './shared/history.ts';

/** By the codes of their kinds. */
const titles: Record<string, string> = {
  1: 'Toll Statement',
  2: 'Topup Statement',
  3: 'Cashback Statement',
  4: 'Balance Transfer',
};

export async function callStatementDetails(): Promise<void> {
  const query = retrieve('FASTAG_STATE');
  if (!query) return;
  const { vehicleNo: VEHICLENUMBER, fromDate: FROM_DT, toDate: TO_DT, tranType: FLAG } = JSON.parse(query);
  setText('header_title', titles[FLAG]);
  paintRows('statementRows', [
    ['Vehicle', VEHICLENUMBER],
    ['From', momentText(FROM_DT)],
    ['To', momentText(TO_DT)],
  ]);
  const asked = { VEHICLENUMBER, FLAG, FROM_DT, TO_DT, NOOFTRANSACTION: '50' };
  const found = await fetchTagHistory(asked, { byRecord: true });
  if (found) fillList('statement', found);
  else listFailed('statement');
}

export const backPressed = wayBack(() => returnTo(screenOf('FASTagViewStatement')));

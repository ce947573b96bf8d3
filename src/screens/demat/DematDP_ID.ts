import { fillList, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { tell } from '../../shell/question.ts';
import { openScreen } from '../../shell/screens.ts';

export async function DematDP_ID_Shown(): Promise<void> {
  const ids: string[] = Array.isArray(Qzr.DematAccount) ? Qzr.DematAccount : [];
  fillList(
    'DematAccountList',
    ids.map((CustDpID) => ({ CustDpID })),
  );
  if (ids.length === 0) await tell('QZR-LOGIN-TECH');
}

export function fnNavigateDematServices(row: Element): void {
  store('DpId', recordOf(row)?.CustDpID);
  openScreen(retrieve('DEMATSCREEN'));
}

export const backPressed = wayBack({ screen: 'DematMenu' });

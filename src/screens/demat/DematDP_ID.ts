import { fillList, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { tell } from '../../shell/question.ts';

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
  fernlight.util.launchScreen(retrieve('DEMATSCREEN'), 9);
}

export const backPressed = wayBack({ screen: 'DematMenu' });

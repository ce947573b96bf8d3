import { fillList, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { endBusy } from '../../shell/busy.ts';
import { tell } from '../../shell/question.ts';

export function load_DematDP_ID(): void {
  fernlight.app.initSwipeMenu();
}

export async function DematDP_ID_Shown(): Promise<void> {
  fernlight.app.appUtilitiesInit();
  const ids: string[] = Array.isArray(Qzr.DematAccount) ? Qzr.DematAccount : [];
  fillList(
    'DematAccountList',
    ids.map((CustDpID) => ({ CustDpID })),
  );
  endBusy();
  if (ids.length === 0) await tell('QZR-LOGIN-TECH');
}

export function fnNavigateDematServices(row: Element): void {
  store('DpId', recordOf(row)?.CustDpID);
  fernlight.util.launchScreen(retrieve('DEMATSCREEN'), 9);
}

export const backPressed = wayBack(() => {
  store('DEMATFROMSERVICE', '');
  fernlight.util.launchScreen('DematMenu', 10);
});

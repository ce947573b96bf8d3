import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { reportTap } from '../../shell/analytics.ts';
import { callBank } from '../../shell/callBank.ts';
import { menus } from './menu.ts';
import { fetchDpIds, wantsAccount } from './shared/depository.ts';

const { load, open } = menuScreen(menus.DematMenu);

export { load as load_DematMenu, open as listClick };

/** Opens a view of one depository account, once the customer has said which. */
export async function getDPID(screen: string): Promise<void> {
  const ids = await fetchDpIds(screen);
  if (!ids) return;
  Qzr.DematAccount = ids;
  store('DEMATSCREEN', screen);
  fernlight.util.launchScreen('DematDP_ID', 9);
}

export async function openDematAccount(): Promise<void> {
  const event = 'open_demat_account_button';
  reportTap(event);
  const opening = await callBank(
    'OpenDematAccountInit',
    { DematAccntOpenReq: { newVersion: 'Y' } },
    { callId: '', result: { node: 'DematAccntOpenRes' } },
  );
  if (!opening) return;
  Qzr.DematAccount = opening;
  if (await wantsAccount(opening)) fernlight.util.launchScreen('DematAccount', 9);
}

export const backPressed = wayBack(() => {
  const isFromDashboard = retrieve('DEMATBACK');
  store('DEMATBACK', '');
  if (isFromDashboard) leaveTo({});
  else leaveTo({ screen: Qzr.RatesMenu ? 'RatesMenu' : 'Services' });
});

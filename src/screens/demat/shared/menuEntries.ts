import { fernlight, publish } from '../../../runtime/namespace.ts';
import { store } from '../../../runtime/store.ts';
import { reportTap } from '../../../shell/analytics.ts';
import { callBank } from '../../../shell/callBank.ts';
import { fetchDpIds, wantsAccount } from './depository.ts';

/** Opens a view of one depository account, once the customer has said which. */
async function getDPID(screen: string): Promise<void> {
  const ids = await fetchDpIds(screen);
  if (!ids) return;
  Qzr.DematAccount = ids;
  store('DEMATSCREEN', screen);
  fernlight.util.launchScreen('DematDP_ID', 9);
}

async function beginDematAccount(): Promise<void> {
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

publish(fernlight.app, { getDPID, beginDematAccount });

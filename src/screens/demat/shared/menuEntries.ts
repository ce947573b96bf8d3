import { openDepository } from '../../../bank/demat.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { store } from '../../../runtime/store.ts';
import { reportTap } from '../../../shell/analytics.ts';
import { callBank } from '../../../shell/callBank.ts';
import { openScreen } from '../../../shell/screens.ts';
import { fetchDpIds, wantsAccount } from './depository.ts';

/** Opens a view of one depository account, after the customer has selected one. */
async function getDPID(screen: string): Promise<void> {
  const ids = await fetchDpIds();
  if (!ids) return;
  Qzr.DematAccount = ids;
  store('DEMATSCREEN', screen);
  openScreen('DematDP_ID');
}

async function beginDematAccount(): Promise<void> {
  reportTap('open_demat_account_button');
  const reply = await callBank(openDepository, { DematAccntOpenReq: { newVersion: 'Y' } });
  if (!reply) return;
  const { DematAccntOpenRes: opening } = reply;
  Qzr.DematAccount = opening;
  if (await wantsAccount(opening)) openScreen('DematAccount');
}

publish(fernlight.app, { getDPID, beginDematAccount });

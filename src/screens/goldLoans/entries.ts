import { fetchPledgedGold } from '../../bank/goldLoans.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { callBank } from '../../shell/callBank.ts';
import { openScreen } from '../../shell/screens.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import type { GoldLoans } from './shared/records.ts';

belongsTo('customer', {
  members: () => ({ OGL: { collateralAccounts: [], goldLoanDet: [] } satisfies GoldLoans }),
});

/** Fetches the gold that the customer has pledged. */
async function Collaterals(): Promise<void> {
  const reply = await callBank(fetchPledgedGold, { appReq: { custId: Qzr.custDetails.userId } });
  if (!reply) return;
  const { Collaterals: collateralAccounts } = reply.appRes.Response;
  Object.assign(Qzr.OGL, { goldLoanDet: [], selectedCollteral: undefined, collateralAccounts });
  openScreen('OGL_Collaterals');
}

publish(fernlight.app, { Collaterals });

import { fetchPledgedGold, type PledgedGold } from '../../bank/goldLoans.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { callBank } from '../../shell/callBank.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import { dayOf, type GoldLoans } from './shared/records.ts';

belongsTo('customer', {
  members: () => ({ OGL: { collateralAccounts: [], goldLoanDet: [] } satisfies GoldLoans }),
});

/** Fetches the gold that the customer has pledged. */
async function Collaterals(): Promise<void> {
  const reply = await callBank(fetchPledgedGold, { appReq: { custId: Qzr.custDetails.userId } });
  if (!reply) return;
  const collateralAccounts = reply.appRes.Response.Collaterals?.map(readable);
  Object.assign(Qzr.OGL, { goldLoanDet: [], selectedCollteral: undefined, collateralAccounts });
  fernlight.util.launchScreen('OGL_Collaterals', 9);
}

/** Dates as they are shown. */
function readable(collateral: PledgedGold): PledgedGold {
  const dates = ['startDate', 'endDate'] as const;
  return {
    ...collateral,
    ...Object.fromEntries(dates.map((name) => [name, dayOf(collateral[name]).toUpperCase()])),
  };
}

const app = { Collaterals };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../runtime/namespace.ts' {
  interface App extends Published {}
}

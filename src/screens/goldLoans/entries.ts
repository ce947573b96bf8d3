import { fernlight, publish } from '../../runtime/namespace.ts';
import { asList } from '../../shell/callBank.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import { askGoldLoans, tellNoGold } from './shared/ask.ts';
import { type Collateral, dayOf, type GoldLoans } from './shared/records.ts';

belongsTo('customer', {
  members: () => ({ OGL: { collateralAccounts: [], goldLoanDet: [] } satisfies GoldLoans }),
});

/** Fetches the gold that the customer has pledged. */
async function Collaterals(): Promise<void> {
  const collateralAccounts = await askGoldLoans(
    'OGL_Collateral',
    { custId: Qzr.custDetails.userId },
    ({ Collaterals }: { Collaterals?: Collateral[] }) => asList(Collaterals).map(readable),
  );
  if (!collateralAccounts) return;
  if (collateralAccounts.length === 0) {
    await tellNoGold();
    return;
  }
  Object.assign(Qzr.OGL, { goldLoanDet: [], selectedCollteral: undefined, collateralAccounts });
  fernlight.util.launchScreen('OGL_Collaterals', 9);
}

/** Dates as they are shown. */
function readable(collateral: Collateral): Collateral {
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

import { fernlight, publish } from '../../runtime/namespace';
import { belongsTo } from '../../shell/owners';
import { askGoldLoans } from './shared/ask';
import { type Collateral, dayOf, type GoldLoans } from './shared/records';

belongsTo('customer', {
  members: () => ({ OGL: { collateralAccounts: [], goldLoanDet: [] } satisfies GoldLoans }),
});

/** Fetches the gold that the customer has pledged. */
async function Collaterals(): Promise<void> {
  const answer = await askGoldLoans<{ Collaterals?: Collateral[] }>('OGL_Collateral', {
    custId: Qzr.custDetails.userId,
  });
  if (!answer) return;
  const collateralAccounts = (answer.Collaterals ?? []).map(readable);
  Object.assign(Qzr.OGL, { goldLoanDet: [], selectedCollteral: undefined, collateralAccounts });
  fernlight.util.launchScreen('OGL_Collaterals', 9);
}

/** Amounts and dates as they are shown. */
function readable(collateral: Collateral): Collateral {
  const { formatNumber } = fernlight.app;
  const amounts = ['collateralValue', 'availableAmount', 'utilizationAmount', 'perGramRate'] as const;
  const dates = ['startDate', 'endDate'] as const;
  return {
    ...collateral,
    ...Object.fromEntries(amounts.map((name) => [name, formatNumber(collateral[name])])),
    ...Object.fromEntries(dates.map((name) => [name, dayOf(collateral[name]).toUpperCase()])),
  };
}

const app = { Collaterals };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../runtime/namespace' {
  interface App extends Published {}
}

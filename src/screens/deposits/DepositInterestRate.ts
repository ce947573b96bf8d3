import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { fetchInterestRates } from './shared/interestRates.ts';

export function DepositInterestRate_Shown(): Promise<void> {
  return loadRates();
}

export async function loadRates(): Promise<void> {
  const areThere = await fetchInterestRates();
  showIf(areThere, 'rates');
  showIf(!areThere, 'ratesFailed');
}

/** The rates stand in three menus. */
function leave(): void {
  const isFromDeposits = fernlight.plugin.retrieve('DEPOSITINTSCRBACK') === 'true';
  leaveTo({ screen: isFromDeposits ? 'DepositMenu' : Qzr.RatesMenu ? 'RatesMenu' : 'LandingPage' });
}

export const backPressed = wayBack(leave);

import { wayBack } from '../../kit/views/wayBack';
import { leaveTo } from '../../kit/views/wayOut';
import { fernlight } from '../../runtime/namespace';
import { showIf } from '../../runtime/page/visibility';
import { watchScreen } from '../../shell/page';
import { fetchInterestRates } from './shared/interestRates';

export function DepositInterestRate_Shown(): Promise<void> {
  fernlight.app.appUtilitiesInit();
  return loadRates();
}

export async function loadRates(): Promise<void> {
  const hasLeft = watchScreen();
  const areThere = await fetchInterestRates();
  if (hasLeft()) return;
  showIf(areThere, 'rates');
  showIf(!areThere, 'ratesFailed');
}

/** The rates stand in three menus. */
function leave(): void {
  const isFromDeposits = fernlight.plugin.retrieve('DEPOSITINTSCRBACK') === 'true';
  leaveTo({ screen: isFromDeposits ? 'DepositMenu' : Qzr.RatesMenu ? 'RatesMenu' : 'LandingPage' });
}

export const backPressed = wayBack(leave);

import { showIf } from '../../runtime/page/visibility.ts';
import { fetchInterestRates } from './shared/interestRates.ts';

export async function loadRates(): Promise<void> {
  const areThere = await fetchInterestRates();
  showIf(areThere, 'rates');
  showIf(!areThere, 'ratesFailed');
}

export { loadRates as load_DepositInterestRate };

import { wayBack } from '../../kit/views/wayBack.ts';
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

export const backPressed = wayBack();

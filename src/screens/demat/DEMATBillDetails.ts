/*
 * Shows one demat bill and leads back to the list of bills.
 */
import { wayBack } from '../../kit/views/wayBack.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { showDematStatement } from './shared/statements.ts';

export function load_DEMATBillDetails(): void {
  void showDematStatement('DEMATBillDetails', {
    // If the cause is 'unreachable', the customer stays here, where the page offers a retry. Any
    // other failure returns to the list.
    afterFailure: (cause) => cause !== 'unreachable' && back(),
  });
}

export function back(): void {
  returnTo('BillingStatement');
}

export const backPressed = wayBack(back);

import type { JSX } from 'preact';
import { AccountChooser } from '../../../kit/accounts/AccountChooser.tsx';

/** The account that pays. `offerLinkedAccounts` fills it; one without a UPI PIN says so. */
export function PayerChooser(): JSX.Element {
  const details = [{ label: 'UPI PIN', field: 'PINTXT' }];
  return <AccountChooser id="payer" title="Pay from" balance="none" details={details} />;
}

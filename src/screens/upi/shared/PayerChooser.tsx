import type { JSX } from 'preact';
import { AccountChooser } from '../../../kit/accounts/AccountChooser.tsx';

/** The account that pays, and whether it has a UPI PIN. `offerLinkedAccounts` fills it. */
export function PayerChooser(): JSX.Element {
  const details = [{ label: 'UPI PIN', field: 'PINTXT' }];
  return <AccountChooser id="payer" title="Pay from" balance="none" details={details} />;
}

import { AccountChooser } from '../../../kit/accounts/AccountChooser.tsx';

/** The account that pays, and whether it has a UPI PIN. `offerLinkedAccounts` fills it. */
export function PayerChooser() {
  const details = [{ label: 'UPI PIN', field: 'PINTXT' }];
  return <AccountChooser id="payer" title="Pay from" balance="none" details={details} />;
}

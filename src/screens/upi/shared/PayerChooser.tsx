import { AccountChooser } from '../../../kit/accounts/AccountChooser.tsx';
import { fieldsOf } from '../../../kit/form/Text.tsx';
import type { PayerCard } from './payers.ts';

const payer = fieldsOf<PayerCard>();

/** The account that pays, with its holder and the length of its UPI PIN. `offerLinkedAccounts` fills it. */
export function PayerChooser() {
  const details = [{ field: payer.PAYERNAME }, { label: 'UPI PIN', field: payer.PINTXT }];
  return <AccountChooser id="payer" title="Pay from" balance="none" details={details} />;
}

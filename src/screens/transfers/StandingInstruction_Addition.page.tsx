/*
 * Lays out the form for a new standing instruction inside the order screen.
 * StandingInstruction_Addition.ts reads To_Accnt and FromAccRow by these ids, so an id must change
 * in both places at once.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { InstructionTerms, RepetitionFields } from './shared/InstructionParts.tsx';
import { MoneyFields } from './shared/TransferScreen.tsx';

export default (
  <OrderScreen title="New standing instruction" terms={<InstructionTerms hidden={false} />}>
    <Field
      id="To_Accnt"
      kind="number"
      label="Payee's account number"
      hint="An account with this bank"
      maxlength={20}
    />
    <MoneyFields />
    <AccountChooser id="FromAccRow" title="Pay from" />
    <RepetitionFields />
  </OrderScreen>
);

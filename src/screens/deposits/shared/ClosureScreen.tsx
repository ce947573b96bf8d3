/*
 * Lays out the form for closing a deposit, without logic of its own: closure.ts fills the choosers
 * and the reasons by their ids, and supplies `chooseReason`.
 */
import { AccountChooser, product } from '../../../kit/accounts/AccountChooser.tsx';
import { Field } from '../../../kit/field/Field.tsx';
import { Select } from '../../../kit/field/Select.tsx';
import { OrderScreen } from '../../../kit/order/OrderScreen.tsx';

/** The page on which a deposit is closed. `closureScreen` is its script. */
export function ClosureScreen({ title }: { title: string }) {
  // The remarks start hidden, because `chooseReason` shows them only for the reason that needs the
  // customer's own words.
  return (
    <OrderScreen title={title}>
      <AccountChooser
        id="deposit"
        title="Deposit to close"
        node="DepositAccList"
        details={product}
        balance="shown"
      />
      <AccountChooser id="account" title="Pay the money to" node="DebitAccList" balance="shown" />
      <Select
        id="reason"
        label="Why are you closing it?"
        placeholder="Please Select"
        on={{ change: 'chooseReason' }}
      />
      <Field id="remarks" hidden label="Remarks" />
    </OrderScreen>
  );
}

import type { JSX } from 'preact';
import { AccountChooser } from '../../../kit/accounts/AccountChooser';
import { Field } from '../../../kit/field/Field';
import { OrderScreen } from '../../../kit/order/OrderScreen';

export function TopUpScreen({ title }: { title: string }): JSX.Element {
  return (
    <OrderScreen title={title}>
      <AccountChooser id="deposit" title="Deposit" node="DepositAccList" />
      <AccountChooser id="account" title="Pay from" node="DebitAccList" />
      <Field id="topUpAmt" kind="amount" label="Amount" />
    </OrderScreen>
  );
}

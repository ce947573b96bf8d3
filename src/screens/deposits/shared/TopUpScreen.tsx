/*
 * Lays out the form for paying into a recurring deposit: which deposit, how much, and the account
 * that pays, with both choosers reading lists from the bank's reply.
 */
import { AccountChooser, product } from '../../../kit/accounts/AccountChooser.tsx';
import { Field } from '../../../kit/field/Field.tsx';
import { OrderScreen } from '../../../kit/order/OrderScreen.tsx';

export function TopUpScreen({ title }: { title: string }) {
  return (
    <OrderScreen title={title}>
      <AccountChooser id="deposit" title="Deposit" node="DepositAccList" details={product} />
      <Field id="topUpAmt" kind="amount" label="Amount" />
      <AccountChooser id="account" title="Pay from" node="DebitAccList" />
    </OrderScreen>
  );
}

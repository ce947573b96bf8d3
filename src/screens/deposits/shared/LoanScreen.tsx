import type { ComponentChildren, ComponentProps } from 'preact';
import { AccountChooser, product } from '../../../kit/accounts/AccountChooser.tsx';
import { Field } from '../../../kit/field/Field.tsx';
import { OrderScreen } from '../../../kit/order/OrderScreen.tsx';
import type { Operation } from '../../../kit/page/actions.tsx';
import { Terms } from '../../../kit/terms/Terms.tsx';
import { FetchFirst } from './FetchFirst.tsx';

interface Props {
  title: string;
  /** What the customer selects first, and its node. */
  subject: string;
  node: 'DepositAccList' | 'DepositLoanAccList';
  account: string;
  /** What the form asks the bank before it continues. */
  fetch?: { run: Operation; label: string };
  more?: ComponentChildren;
  /** Shows the terms. */
  read?: ComponentProps<typeof Terms>['read'];
  /** The form's fields, except the remarks. */
  children?: ComponentChildren;
}

/** The page of an order for a loan against a deposit. */
export function LoanScreen({ title, subject, node, account, fetch, more, read, children }: Props) {
  return (
    <OrderScreen
      title={title}
      footer={fetch && <FetchFirst run={fetch.run}>{fetch.label}</FetchFirst>}
      more={more}
      terms={<Terms id="terms" read={read} />}
    >
      <AccountChooser id="deposit" title={subject} node={node} details={product} />
      <AccountChooser id="account" title={account} node="DebitAccList" />
      <div id="fetched" class={fetch && 'dispnone'}>
        {children}
        <Field id="remarks" label="Remarks (optional)" />
      </div>
    </OrderScreen>
  );
}

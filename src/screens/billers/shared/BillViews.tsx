/*
 * Lays out a bill payment: the biller form, the bill with its amount and account, and then the
 * result with its receipt. The components keep no state; views and rows have fixed names and ids
 * by which the page's code can reach them. Both footer buttons of `BillViews` run `proceed`, so
 * that one operation has to serve the form as well as the bill.
 */
import type { ComponentChildren, JSX } from 'preact';
import { AccountChooser } from '../../../kit/accounts/AccountChooser.tsx';
import { NetworkMark } from '../../../kit/billers/NetworkMark.tsx';
import { Button } from '../../../kit/button/Button.tsx';
import { Field } from '../../../kit/field/Field.tsx';
import { Notice } from '../../../kit/notice/Notice.tsx';
import { OrderResult } from '../../../kit/order/OrderScreen.tsx';
import type { Operation } from '../../../kit/page/actions.tsx';
import { goHome } from '../../../kit/page/page.ts';
import { AfterResult } from '../../../kit/result/ResultView.tsx';
import { Summary } from '../../../kit/summary/Summary.tsx';
import { View } from '../../../kit/views/View.tsx';
import { BillerFields } from './BillerFields.tsx';
import { amountField } from './ids.ts';

/** First the customer's details at the biller, then the amount due. */
export function BillViews({ beforeLogin }: { beforeLogin?: boolean }) {
  // `missingDetails` starts hidden, so it takes the page's code to show it when a favourite has
  // filled only the first detail.
  return (
    <>
      <View
        name="form"
        front
        footer={
          <Button id="fetchBill" run="proceed">
            Get bill
          </Button>
        }
      >
        <BillerFields />
        <Notice id="missingDetails" hidden>
          A favourite keeps only the first detail. Please enter the others again.
        </Notice>
      </View>
      <View name="bill" footer={<Button run="proceed">Proceed</Button>}>
        <Field id={amountField} kind="amount" label="Amount" />
        <AccountChooser id="FromAccRow" title="Pay from" balance={beforeLogin ? 'known' : 'Common'} />
        <Summary id="billRows" />
        <NetworkMark />
      </View>
    </>
  );
}

interface ResultProps {
  showReceipt: Operation;
  addBiller: Operation;
  /** What else can be done with a payment. */
  keep?: ComponentChildren;
  /** Leads to the form for another of the customer's billers. */
  add?: string;
  /** Leads out of the receipt. */
  end?: JSX.Element;
}

export function BillResult({
  showReceipt,
  addBiller,
  keep,
  add = 'Add this biller to my billers',
  end = <Button run={goHome}>Done</Button>,
}: ResultProps) {
  // A pending payment is treated like a successful one: both offer the receipt and the addition of
  // the biller, and other verdicts offer neither. `keep` stands outside `AfterResult`, so nothing
  // here ties it to a verdict.
  return (
    <>
      <OrderResult next={[{ label: 'View receipt', run: showReceipt, after: ['success', 'pending'] }]}>
        <NetworkMark />
        <AfterResult verdicts={['success', 'pending']}>
          <Button id="addBiller" look="quiet" icon="add" run={addBiller}>
            {add}
          </Button>
        </AfterResult>
        {keep}
      </OrderResult>
      <View name="receipt" footer={end}>
        <Summary id="receiptRows" />
        <NetworkMark />
      </View>
    </>
  );
}

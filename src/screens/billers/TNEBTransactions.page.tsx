/*
 * Lists the customer's payments to the electricity board, as filled and sorted by
 * callTNEBTransaction, which also serves as the retry. Tapping a payment makes CallBillStatus ask
 * for its status by tracking ID and consumer number. PaymentStatus stands outside the list, once
 * for the whole screen.
 */
import type { BoardPayment } from '../../bank/electricityBoard.ts';
import { Amount } from '../../kit/amount/Amount.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PaymentStatus } from './shared/ElectricityFields.tsx';
import { CallBillStatus, callTNEBTransaction } from './TNEBTransactions.ts';

/**
 * The row below is the pattern for all payments, so it refers to fields of the bank's record, not
 * to values.
 */
const payment = fieldsOf<BoardPayment>();

export default (
  <Screen title="Transactions">
    <List
      id="boardPayments"
      node="TNEBTransaction"
      iface="TNEBTransactions"
      retry={callTNEBTransaction}
      empty={
        <EmptyState icon="history" title="No payments yet">
          <p>Your payments to the electricity board will appear here.</p>
        </EmptyState>
      }
    >
      <ListRow
        icon="electricity"
        title={<Text field={payment.CONSUMERNO} />}
        detail={
          <>
            <Text kind="moment" field={payment.TRANSACTIONDATE} />
            <br />
            Tracking ID <Text field={payment.TRACKID} />
          </>
        }
        value={<Amount field={payment.AMOUNT} />}
        run={CallBillStatus}
      />
    </List>
    <PaymentStatus />
  </Screen>
);

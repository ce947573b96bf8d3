/*
 * Lays out the authorisation of payment batches from government agencies: choose an account, pick
 * one of its batches, confirm it and see the result. OrderScreen gives the frame, `more` adds the
 * views for batches and their transactions, and `keep` adds content that depends on the verdict. A
 * batch row has two actions: a tap on it leads to the confirmation, while its tool button just
 * shows the payments inside.
 */
import type { BatchPayment } from '../../bank/agencyPayments.ts';
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Amount } from '../../kit/amount/Amount.tsx';
import { Badge } from '../../kit/badge/Badge.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { HeaderButton } from '../../kit/page/Screen.tsx';
import { AfterResult } from '../../kit/result/ResultView.tsx';
import { View } from '../../kit/views/View.tsx';
import {
  LaunchCofirmScreen,
  type PaymentBatch,
  proceed,
  showBatch,
  showPaidBatch,
} from './PFMSEPA_AuthorizePayment.ts';

/**
 * These names belong to the shape that batchOf builds, not to the bank's own record, so a new
 * column has to be added there first.
 */
const batch = fieldsOf<PaymentBatch>();
/**
 * Payments, unlike batches, go into their list just as the bank sends them, so these are the
 * bank's field names.
 */
const payment = fieldsOf<BatchPayment>();

/**
 * The list of causes completes the failure text in PFMSEPA_AuthorizePayment.ts, which ends by
 * pointing to the scenarios below it, so the two have to change together. A pending verdict adds
 * neither block.
 */
export default (
  <OrderScreen
    title="Authorize Payment"
    footer={<Button run={proceed}>Show payments</Button>}
    more={
      <>
        <View name="batches">
          <List id="batches" node="BatchDetails" iface="PFMS_BatchDetails">
            <ListRow
              title={<Text field={batch.AgencyName} />}
              detail={
                <>
                  Until <Text kind="moment" field={batch.BatchExpiryDate} />
                </>
              }
              value={<Amount field={batch.TotalAmount} />}
              valueDetail={
                <Badge>
                  <Text field={batch.BatchStatus} />
                </Badge>
              }
              run={LaunchCofirmScreen}
              tools={<HeaderButton icon="customers" label="View Transaction" run={showBatch} />}
            />
          </List>
        </View>
        <View name="transactions">
          <List
            id="transactions"
            node="BatchTransactions"
            iface="PFMS_Transactions"
            empty={<EmptyState icon="customers" title="No transactions in this batch" />}
          >
            <ListRow
              title={<Text field={payment.BeneficiaryName} />}
              detail={<Text field={payment.CreditAccountNumber} />}
              value={<Amount field={payment.Amount} />}
            />
          </List>
        </View>
      </>
    }
    keep={
      <>
        <AfterResult verdicts={['failure']}>
          <ul>
            <li>The payment has expired.</li>
            <li>Somebody else has authorised or rejected it.</li>
            <li>The account doesn't have enough balance.</li>
          </ul>
        </AfterResult>
        <AfterResult verdicts={['success']}>
          <Button look="quiet" run={showPaidBatch}>
            View transactions
          </Button>
        </AfterResult>
      </>
    }
  >
    <p>Payments by government agencies leave your account only after you authorise them.</p>
    <AccountChooser id="FromAccRow" title="Pay from" balance="Within" />
  </OrderScreen>
);

/*
 * Lays out the screen where customers see the companies that may debit their accounts, cancel such
 * a mandate and look up cancelled ones. The two lists share one row layout, and a tap on a row
 * runs the operation given to it. Loading, the steps between views and the cancelling itself are
 * left to the operations imported from NPCIMandateManagement.ts.
 */
import { Amount } from '../../kit/amount/Amount.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { OrderResult } from '../../kit/order/OrderScreen.tsx';
import type { Operation } from '../../kit/page/actions.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import {
  Details,
  DetailsofCancelled,
  getCanceledMandate,
  load_NPCIMandateManagement,
  proceed,
  type ShownMandate,
} from './NPCIMandateManagement.ts';

const mandate = fieldsOf<ShownMandate>();

/**
 * Builds the row for either list; only cancelled mandates add a reference. Mind the field names:
 * `frequency` is shown as the Mandate ID, while how often the company debits comes from
 * `howOften`.
 */
const row = (run: Operation, isCancelled = false) => (
  <ListRow
    icon="mandate"
    title={<Text field={mandate.Processtype} />}
    detail={
      <>
        From <Text whole field={mandate.AccountNo} />
        <br />
        UMRN <Text whole field={mandate.UMRN} />
        <br />
        Mandate ID <Text whole field={mandate.frequency} />
        {isCancelled && (
          <>
            <br />
            Reference <Text whole field={mandate.referenceNumber} />
          </>
        )}
      </>
    }
    value={<Amount field={mandate.amount} />}
    valueDetail={<Text field={mandate.howOften} />}
    run={run}
  />
);

/**
 * The view marked `front` holds the current mandates, and its footer leads to the cancelled ones.
 * Both lists use the same `iface` and differ by `node`, so the two nodes must stay distinct. Only
 * the details of a current mandate have a button to cancel it.
 */
export default (
  <Screen title="NACH Mandate">
    <View
      name="mandates"
      front
      footer={
        <Button look="secondary" run={getCanceledMandate}>
          Cancelled mandates
        </Button>
      }
    >
      <p>These companies can debit your accounts.</p>
      <List
        id="mandates"
        node="NPCIdetails"
        iface="NPCIdetailsmandate"
        retry={load_NPCIMandateManagement}
        empty={<EmptyState icon="mandate" titleId="noMandate" title="" />}
      >
        {row(Details)}
      </List>
    </View>
    <View name="details" footer={<Button run={proceed}>Cancel mandate</Button>}>
      <Summary id="mandateRows" />
    </View>
    <View name="cancelled">
      <List
        id="cancelled"
        node="NPCICanceldetails"
        iface="NPCIdetailsmandate"
        empty={<EmptyState icon="mandate" titleId="noneCancelled" title="" />}
      >
        {row(DetailsofCancelled, true)}
      </List>
    </View>
    <View name="cancelledDetails">
      <Summary id="cancelledRows" />
    </View>
    <OrderResult />
  </Screen>
);

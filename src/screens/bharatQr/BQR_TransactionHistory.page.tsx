import { Amount } from '../../kit/amount/Amount';
import { EmptyState } from '../../kit/emptyState/EmptyState';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { Screen } from '../../kit/page/Screen';
import { Sheet } from '../../kit/sheet/Sheet';
import { Summary } from '../../kit/summary/Summary';

export default (
  <Screen title="Latest payment">
    <List
      id="payments"
      node="latestPayment"
      iface="BQRTransactionStatement"
      empty={<EmptyState icon="qr" title="No payment by Bharat QR yet" />}
      retry="fetchLatest"
    >
      <ListRow
        icon="shopping"
        title={<Text field="beneficiaryName" />}
        detail={<Text field="transactionStatus" />}
        value={<Amount field="amount" />}
        run="openSheet"
        with={['payment']}
      />
    </List>
    <Sheet id="payment" title="Payment">
      <Summary id="paymentRows" />
    </Sheet>
  </Screen>
);

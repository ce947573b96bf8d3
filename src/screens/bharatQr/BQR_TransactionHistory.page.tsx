/*
 * Lays out the latest payment as a list that holds one row or none, with a sheet for its details.
 * The script fills both from the same reply: the row through `latestPayment`, the sheet through
 * `paymentRows`. It also opens the sheet by itself once the payment arrives, so the row's tap
 * serves to open it again.
 */
import type { QrTransaction } from '../../bank/bharatQr.ts';
import { Amount } from '../../kit/amount/Amount.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { openSheet } from '../../kit/sheet/sheet.ts';
import { Summary } from '../../kit/summary/Summary.tsx';
import { fetchLatest } from './BQR_TransactionHistory.ts';

/**
 * Names the fields that the row shows; their values come with the record given to `fillList`.
 */
const payment = fieldsOf<QrTransaction>();

export default (
  <Screen title="Latest payment">
    <List
      id="payments"
      node="latestPayment"
      iface="BQRTransactionStatement"
      empty={<EmptyState icon="qr" title="No Bharat QR payments yet" />}
      retry={fetchLatest}
    >
      <ListRow
        icon="shopping"
        title={<Text field={payment.beneficiaryName} />}
        detail={<Text field={payment.transactionStatus} />}
        value={<Amount field={payment.amount} />}
        run={openSheet}
        with={['payment']}
      />
    </List>
    <Sheet id="payment" title="Payment">
      <Summary id="paymentRows" />
    </Sheet>
  </Screen>
);

import { Card } from '../../kit/card/Card.tsx';
import { Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Summary, SummaryRow } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { BookingRow } from './shared/BookingRow.tsx';

const fields: [label: string, field: string][] = [
  ['Status', 'Status'],
  ['Cancelled on', 'cancelledDate'],
  ['Cancellation ID', 'CancellationID'],
  ['Invoice number', 'CancellationInvoiceNo'],
  ['Fare collected', 'CollectedAmount'],
  ['Cancellation charge', 'DeductedAmount'],
];

export default (
  <Screen title="Refund Status">
    <View name="list" front>
      <List id="Refund_list" node="RefundDetails" iface="IRCTC_CancelBooking">
        <BookingRow run="IRCTC_RefundDetails.checkRefundStatus">
          Cancelled on <Text kind="moment" field="CANCELDATE" /> · <Text field="CANCELID" />
        </BookingRow>
      </List>
    </View>
    <View name="details">
      <Summary id="refundRows" />
      <Section title="For each passenger">
        <List id="Refund_passengers" node="RefundPass" iface="IRCTC_MyBookingDetails">
          <Card>
            <h3>
              <Text field="name" />
            </h3>
            <Summary>
              {fields.map(([label, field]) => (
                <SummaryRow key={field} label={label}>
                  <Text field={field} />
                </SummaryRow>
              ))}
              <SummaryRow label="Refund" total>
                <Text field="AmountRefund" />
              </SummaryRow>
            </Summary>
          </Card>
        </List>
      </Section>
    </View>
  </Screen>
);

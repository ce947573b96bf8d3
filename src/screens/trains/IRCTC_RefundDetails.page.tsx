/*
 * Lays out the refunds in two views: the cancelled bookings, and the details of the one that was
 * tapped. A tap on a booking runs checkRefundStatus, which paints refundRows, fills
 * Refund_passengers and then switches to "details". The markup inside each List is the pattern for
 * one record, and its Text elements name the fields to show.
 */
import { Card } from '../../kit/card/Card.tsx';
import type { FieldName } from '../../kit/form/binding.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Summary, SummaryRow } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { type CancelledBooking, IRCTC_RefundDetails, type ShownRefund } from './IRCTC_RefundDetails.ts';
import { BookingRow } from './shared/BookingRow.tsx';

/**
 * The field names come from what cancelledBooking returns, so a key renamed there has to be
 * renamed in the list below as well.
 */
const booking = fieldsOf<CancelledBooking>();
/**
 * Tied in the same way to shownRefund, whose values are already finished texts with dashes for
 * gaps. That is why its fields need no kind, unlike CANCELDATE.
 */
const refund = fieldsOf<ShownRefund>();

/**
 * A plain function, not a component, called while the markup is built. The refund itself is
 * written out below because its row also needs the total look.
 */
const row = (label: string, field: FieldName) => (
  <SummaryRow label={label}>
    <Text field={field} />
  </SummaryRow>
);

export default (
  <Screen title="Refund Status">
    <View name="list" front>
      <List id="Refund_list" node="RefundDetails" iface="IRCTC_CancelBooking">
        <BookingRow run={IRCTC_RefundDetails.checkRefundStatus}>
          Cancelled on <Text kind="moment" field={booking.CANCELDATE} /> · <Text field={booking.CANCELID} />
        </BookingRow>
      </List>
    </View>
    <View name="details">
      <Summary id="refundRows" />
      <Section title="For each passenger">
        <List id="Refund_passengers" node="RefundPass" iface="IRCTC_MyBookingDetails">
          <Card>
            <h3>
              <Text field={refund.name} />
            </h3>
            <Summary>
              {row('Status', refund.Status)}
              {row('Cancelled on', refund.cancelledDate)}
              {row('Cancellation ID', refund.CancellationID)}
              {row('Invoice number', refund.CancellationInvoiceNo)}
              {row('Fare collected', refund.CollectedAmount)}
              {row('Cancellation charge', refund.DeductedAmount)}
              <SummaryRow label="Refund" total>
                <Text field={refund.AmountRefund} />
              </SummaryRow>
            </Summary>
          </Card>
        </List>
      </Section>
    </View>
  </Screen>
);

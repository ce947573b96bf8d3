/*
 * Lays out the filing of a TDR: a list of bookings, the chosen ticket with the claim below it, and
 * the shared views for confirmation and result. A tap on a booking runs ReturnTicket, and the
 * button under the ticket runs proceed, so both drive the same flow of steps.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { List } from '../../kit/list/List.tsx';
import { ConfirmView, OrderResult } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { View } from '../../kit/views/View.tsx';
import { IRCTC_TDR, proceed } from './IRCTC_TDR.ts';
import { BookingRow } from './shared/BookingRow.tsx';
import { Ticket } from './shared/Ticket.tsx';

/**
 * Ticket takes the whole of IRCTC_TDR for its ticks, which works because that object includes the
 * passengerTicks operations. The three EFT fields are each marked optional, but readClaim accepts
 * them together or not at all.
 */
export default (
  <Screen title="File a TDR">
    <View name="list" front>
      <List id="TDR_list" node="TDSBookingDet" iface="IRCTC_TDS">
        <BookingRow run={IRCTC_TDR.ReturnTicket} />
      </List>
    </View>
    <View name="ticket" footer={<Button run={proceed}>Proceed</Button>}>
      <Ticket ticks={IRCTC_TDR}>
        <Section title="Your claim">
          <Select id="Disposition_type" label="Reason" placeholder="Please Select" />
          <p>If you have paid an excess fare on the train, add its ticket (EFT).</p>
          <Field id="EFT_Limit_Amt" kind="amount" label="EFT amount (optional)" />
          <Field id="EFT__Number" label="EFT number (optional)" maxlength={20} />
          <Field id="EFT_Start_date" kind="date" label="EFT date (optional)" />
        </Section>
      </Ticket>
    </View>
    <ConfirmView />
    <OrderResult />
  </Screen>
);

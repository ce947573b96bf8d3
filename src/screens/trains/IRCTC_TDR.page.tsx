import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { Button } from '../../kit/button/Button';
import { Field } from '../../kit/field/Field';
import { Select } from '../../kit/field/Select';
import { List } from '../../kit/list/List';
import { ConfirmView } from '../../kit/order/OrderScreen';
import { Screen } from '../../kit/page/Screen';
import { ResultView } from '../../kit/result/ResultView';
import { Section } from '../../kit/section/Section';
import { View } from '../../kit/views/View';
import { BookingRow } from './shared/BookingRow';
import { Ticket } from './shared/Ticket';

export default (
  <Screen title="File a TDR">
    <View name="list" front>
      <List id="TDR_list" node="TDSBookingDet" iface="IRCTC_TDS">
        <BookingRow run="IRCTC_TDR.ReturnTicket" />
      </List>
    </View>
    <View name="ticket" footer={<Button run="proceed">Proceed</Button>}>
      <Ticket ticks>
        <Section title="Your claim">
          <Select id="Disposition_type" label="Reason" placeholder="Please Select" />
          <p>If you have paid an excess fare on the train, add its ticket (EFT).</p>
          <Field id="EFT_Limit_Amt" kind="amount" label="EFT amount (optional)" />
          <Field id="EFT__Number" kind="code" label="EFT number (optional)" maxlength={20} />
          <Field id="EFT_Start_date" kind="date" label="EFT date (optional)" />
        </Section>
      </Ticket>
    </View>
    <ConfirmView />
    <AuthoriseView />
    <ResultView buttons={[{ label: 'Done', run: 'leave' }]} />
  </Screen>
);

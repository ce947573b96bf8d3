/*
 * Lays out a PNR enquiry in two views, one with the field for the number and one with the ticket
 * that the reply fills. The footer buttons run the operations of IRCTC_PNRStatus, which finds the
 * field by its id Enter_PNRNo and shows the second view by its name "ticket".
 */
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { View } from '../../kit/views/View.tsx';
import { IRCTC_PNRStatus } from './IRCTC_PNRStatus.ts';
import { Ticket } from './shared/Ticket.tsx';

export default (
  <Screen title="PNR status">
    <View name="entry" front footer={<Button run={IRCTC_PNRStatus.checkStatus}>Check status</Button>}>
      <Field
        id="Enter_PNRNo"
        kind="code"
        label="PNR number"
        hint="The 10 digits at the top of your ticket"
        maxlength={10}
      />
    </View>
    <View
      name="ticket"
      footer={
        <Button look="secondary" icon="download" run={IRCTC_PNRStatus.downloadERSTicket}>
          Download e-ticket
        </Button>
      }
    >
      <Ticket />
    </View>
  </Screen>
);

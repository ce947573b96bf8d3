/*
 * Lays out three views that the customer passes in turn: a form for the period, the list of
 * complaints, and the details of one. The form's button runs ViewComplaints, which fills the list;
 * a tap on a row runs ComplaintDetails, which paints the summary and decides whether the reopen
 * button shows. The view names and the IDs `complaintList`, `complaintRows` and `reopen` are
 * repeated as strings in the behaviour, so change both together.
 */
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import {
  ComplaintDetails,
  ReopenComplaintDetails,
  type ShownComplaint,
  ViewComplaints,
} from './BillDesk_ViewComplaints.ts';
import { LastMonths } from './shared/LastMonths.tsx';

/**
 * Typed by what the list is filled with, so a row can also name `resDate`, which the bank's record
 * lacks.
 */
const complaint = fieldsOf<ShownComplaint>();

export default (
  <Screen title="Your complaints">
    <View name="form" front footer={<Button run={ViewComplaints}>Show complaints</Button>}>
      <LastMonths what="complaints" />
    </View>
    <View name="complaints">
      <List
        id="complaintList"
        node="Complaintlist"
        iface="DIZRetrieveComplaints"
        empty={<EmptyState icon="complaint" title="No complaints in this period" />}
      >
        <ListRow
          icon="complaint"
          title={<Text field={complaint.complaintid} />}
          detail={<Text field={complaint.disposition} />}
          value={<Text whole field={complaint.resDate} />}
          valueDetail={<Text field={complaint.complaint_status} />}
          run={ComplaintDetails}
        />
      </List>
    </View>
    <View
      name="details"
      footer={
        <Button id="reopen" look="secondary" run={ReopenComplaintDetails}>
          Reopen complaint
        </Button>
      }
    >
      <Summary id="complaintRows" />
    </View>
  </Screen>
);

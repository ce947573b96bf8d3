import { Button } from '../../kit/button/Button';
import { EmptyState } from '../../kit/emptyState/EmptyState';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';
import { View } from '../../kit/views/View';
import { LastMonths } from './shared/LastMonths';

export default (
  <Screen title="Your complaints">
    <View name="form" front footer={<Button run="ViewComplaints">Show complaints</Button>}>
      <LastMonths what="Complaints" />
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
          title={<Text field="complaintid" />}
          detail={<Text field="disposition" />}
          value={<Text field="resDate" />}
          valueDetail={<Text field="complaint_status" />}
          run="ComplaintDetails"
        />
      </List>
    </View>
    <View
      name="details"
      footer={
        <Button id="reopen" look="secondary" run="ReopenComplaintDetails">
          Reopen complaint
        </Button>
      }
    >
      <Summary id="complaintRows" />
    </View>
  </Screen>
);

import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { plainTextHint } from '../../kit/field/hints.ts';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import {
  getTicketDetails,
  type ShownGrievance,
  type ShownQuestion,
  UpdateTicket,
  UpdateTicketValidation,
  ViewTicketHistory,
} from './CheckGrievanceStatus.ts';
import { openGrievanceScreen } from './shared/grievances.ts';

const grievance = fieldsOf<ShownGrievance>();
const query = fieldsOf<ShownQuestion>();

export default (
  <Screen title="Grievance Ticket Status">
    <View name="list" front>
      <List
        id="grievances"
        node="RaiseGrievanceDetail"
        iface="RaisedGrievanceStatus"
        empty={
          <EmptyState icon="complaint" title="No grievances yet">
            <Button look="secondary" run={openGrievanceScreen} with={['INIT']}>
              Raise one
            </Button>
          </EmptyState>
        }
      >
        <ListRow
          title={<Text field={grievance.Title} />}
          detail={
            <>
              <Text field={grievance.day} /> · <Text field={grievance.TicketID} />
            </>
          }
          run={getTicketDetails}
        />
      </List>
    </View>
    <View
      name="status"
      footer={
        <>
          <Button look="secondary" run={ViewTicketHistory}>
            History
          </Button>
          <Button run={UpdateTicket}>Ask about it</Button>
        </>
      }
    >
      <Summary id="grievanceRows" />
    </View>
    <View name="update" footer={<Button run={UpdateTicketValidation}>Send</Button>}>
      <Field id="updateTicketNo" label="Ticket number" readonly />
      <Field id="updateQuery" kind="lines" label="Your message" maxlength={250} hint={plainTextHint} />
    </View>
    <View name="history">
      <List
        id="queries"
        node="GetQueryHistory"
        iface="RaiseGrievanceGetQueryHistory"
        empty={<EmptyState icon="history" title="No questions yet" />}
      >
        <ListRow
          title={<Text field={query.RAISED_QUERY} />}
          detail={
            <>
              <Text field={query.ACTION_BY} /> · <Text field={query.day} />
            </>
          }
        />
      </List>
    </View>
  </Screen>
);

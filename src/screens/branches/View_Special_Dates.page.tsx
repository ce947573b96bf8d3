/*
 * Lays out the customer's saved dates of a kind, with a form for changing one and a view for
 * confirming. The actions are given by name instead of as imported functions, so the compiler
 * doesn't connect them with their code, and a renamed function must be renamed here by hand.
 */
import { Button } from '../../kit/button/Button';
import { EmptyState } from '../../kit/emptyState/EmptyState';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { ConfirmView } from '../../kit/order/OrderScreen';
import { HeaderButton, Screen } from '../../kit/page/Screen';
import { View } from '../../kit/views/View';
import { DateForm } from './DateForm';
import { DateKinds } from './DateKinds';

/**
 * These buttons belong to a row of the list, so each date carries its own pair.
 */
const tools = (
  <>
    <HeaderButton icon="edit" label="Change" run="Editdata" />
    <HeaderButton icon="delete" label="Delete" run="Deletedata" />
  </>
);

/**
 * Takes the place of the list when there are no dates, and offers to add one.
 */
const none = (
  <EmptyState icon="calendar" title="No dates of this kind yet">
    <Button look="secondary" run="launchadd">
      Add a date
    </Button>
  </EmptyState>
);

export default (
  <Screen title="View/Update Special Dates" menu>
    <DateKinds />
    <View name="list">
      <List id="dates" node="FetchDetails" iface="View_Special_Dates" empty={none}>
        <ListRow
          title={<Text field="ViewDisplayName" />}
          detail={<Text whole field="ViewDate" />}
          tools={tools}
        />
      </List>
    </View>
    <View name="form" footer={<Button run="proceed">Proceed</Button>}>
      <DateForm />
    </View>
    <ConfirmView />
  </Screen>
);

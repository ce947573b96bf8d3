/*
 * Leads from a category and a kind to the customer's dates, and from a date to its form and
 * confirmation. The names of the views match those that `defineViews` and the steps of the flow
 * use in `View_Special_Dates.ts`, so they must change together.
 */
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { HeaderButton, Screen } from '../../kit/page/Screen.tsx';
import { View } from '../../kit/views/View.tsx';
import { DateForm } from './DateForm.tsx';
import { DateKinds } from './DateKinds.tsx';
import {
  addinitClickEventCat,
  Deletedata,
  Editdata,
  launchadd,
  proceed,
  type ShownDate,
} from './View_Special_Dates.ts';

/**
 * Stands for the members of a row's record and holds no date itself. The type ties the names to
 * what `shownDate` returns.
 */
const date = fieldsOf<ShownDate>();

/**
 * Both operations receive the tapped control, and find the date through the record of the row
 * around it.
 */
const tools = (
  <>
    <HeaderButton icon="edit" label="Change" run={Editdata} />
    <HeaderButton icon="delete" label="Delete" run={Deletedata} />
  </>
);

/**
 * Takes the place of the list when the chosen kind has no dates, and leads on to adding one.
 */
const none = (
  <EmptyState icon="calendar" title="No dates of this kind yet">
    <Button look="secondary" run={launchadd}>
      Add a date
    </Button>
  </EmptyState>
);

export default (
  <Screen title="View/Update Special Dates">
    <DateKinds choose={addinitClickEventCat} />
    <View name="list">
      <List id="dates" node="FetchDetails" iface="View_Special_Dates" empty={none}>
        <ListRow
          title={<Text field={date.ViewDisplayName} />}
          detail={<Text kind="moment" field={date.ViewDate} />}
          tools={tools}
        />
      </List>
    </View>
    <View name="form" footer={<Button run={proceed}>Proceed</Button>}>
      <DateForm />
    </View>
    <ConfirmView />
  </Screen>
);

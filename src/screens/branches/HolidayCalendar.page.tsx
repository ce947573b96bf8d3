import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

export default (
  <Screen title="Holiday Calendar">
    <p>Branch holidays vary by state. Choose yours.</p>
    <List
      id="calendarList"
      node="HolidayStateList"
      iface="HolidayCalendarCustom"
      search="Search states"
      searchFrom={3}
      empty={<EmptyState icon="calendar" title="No state was found" />}
      retry="load_HolidayCalendar"
    >
      <ListRow icon="calendar" title={<Text field="State" />} run="selectStateList" />
    </List>
  </Screen>
);

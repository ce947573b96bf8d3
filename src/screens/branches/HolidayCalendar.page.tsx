/*
 * Lists the states whose branch holidays can be looked up. The list is filled by
 * `load_HolidayCalendar`, which also serves as its retry, and a tap on a row hands that row to
 * `selectStateList`.
 */
import type { HolidayState } from '../../bank/branches.ts';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { load_HolidayCalendar, selectStateList } from './HolidayCalendar.ts';

/**
 * Typed by the bank's record, so a misspelt field fails to compile.
 */
const state = fieldsOf<HolidayState>();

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
      retry={load_HolidayCalendar}
    >
      <ListRow icon="calendar" title={<Text field={state.State} />} run={selectStateList} />
    </List>
  </Screen>
);

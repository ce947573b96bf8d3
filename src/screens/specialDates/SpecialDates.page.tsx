/*
 * Offers two ways on, adding a date or viewing the saved ones. Each row passes its own word to
 * `onSelectMenu`, which chooses by it.
 */
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { onSelectMenu } from './SpecialDates.ts';

export default (
  <Screen title="Special dates" menu>
    <p>We will remind you of birthdays, anniversaries and bills that fall due.</p>
    <ListRow icon="add" title="Add special dates" run={onSelectMenu} with={['add']} />
    <ListRow icon="calendar" title="View/update special dates" run={onSelectMenu} with={['view']} />
  </Screen>
);

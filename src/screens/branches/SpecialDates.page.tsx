/*
 * Offers two rows, for adding and for viewing dates. Both run `onSelectMenu`, and the word in
 * `with` tells them apart.
 */
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

export default (
  <Screen title="Special dates">
    <p>We remind you of birthdays and anniversaries, and of bills before they are due.</p>
    <ListRow icon="add" title="Add special dates" run="onSelectMenu" with={['add']} />
    <ListRow icon="calendar" title="View/update special dates" run="onSelectMenu" with={['view']} />
  </Screen>
);

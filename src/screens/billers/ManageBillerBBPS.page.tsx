/*
 * Shows the menu for registered billers: add, view or delete. Adding has an operation of its own,
 * while the other two share openRegistered, which gets the ID of the screen to open through
 * `with`.
 */
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { openAddition } from './entries.ts';
import { openRegistered } from './ManageBillerBBPS.ts';

export default (
  <Screen title="Manage billers" menu>
    <ListRow
      icon="add"
      title="Add a biller"
      detail="Get its bills without entering your details again"
      run={openAddition}
    />
    <ListRow
      icon="bill"
      title="View billers"
      detail="Your billers and their auto pay"
      run={openRegistered}
      with={['ViewBillerBBPS']}
    />
    <ListRow
      icon="delete"
      title="Delete a biller"
      detail="Remove a biller from your list"
      run={openRegistered}
      with={['DeleteBillerBBPS']}
    />
  </Screen>
);

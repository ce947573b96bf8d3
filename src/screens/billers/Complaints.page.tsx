/*
 * Offers two ways into complaints, raising one and tracking earlier ones. Both rows run
 * openComplaints and differ in the screen named in `with`.
 */
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { openComplaints } from './Complaints.ts';

export default (
  <Screen title="Complaints" menu>
    <ListRow
      icon="complaint"
      title="New complaints"
      detail="Tell us what went wrong with a bill payment"
      run={openComplaints}
      with={['BillDesk_NewComplaints']}
    />
    <ListRow
      icon="history"
      title="View/reopen complaints"
      detail="Track your complaints"
      run={openComplaints}
      with={['BillDesk_ViewComplaints']}
    />
  </Screen>
);

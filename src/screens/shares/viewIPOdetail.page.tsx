/*
 * Lays out the list of the customer's bids. `loadIPOBids` fills the list and also serves as its
 * retry, and a tap on a row hands that row to `viewIPOBid`.
 */
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { List } from '../../kit/list/List.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { ApplicationRow } from './shared/ApplicationDetails.tsx';
import { loadIPOBids, viewIPOBid } from './viewIPOdetail.ts';

export default (
  <Screen title="Your bids">
    <List
      id="ipoBids"
      node="ipoDetail"
      iface="eASBAIssueList"
      empty={<EmptyState icon="stocks" title="No applications" />}
      retry={loadIPOBids}
    >
      <ApplicationRow run={viewIPOBid} />
    </List>
  </Screen>
);

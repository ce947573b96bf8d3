import { EmptyState } from '../../kit/emptyState/EmptyState';
import { List } from '../../kit/list/List';
import { Screen } from '../../kit/page/Screen';
import { ApplicationRow } from './shared/ApplicationDetails';

export default (
  <Screen title="Your bids">
    <List
      id="ipoBids"
      node="ipoDetail"
      iface="eASBAIssueList"
      empty={<EmptyState icon="stocks" title="No applications" />}
      retry="loadIPOBids"
    >
      <ApplicationRow run="viewIPOBid" />
    </List>
  </Screen>
);

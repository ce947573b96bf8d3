import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { AccountDetails } from './AccountDetails.tsx';

export default (
  <AccountDetails title="Account details">
    <ListRow icon="limit" title="Cash remittance limit" run="openLimit" />
    <ListRow icon="pending" title="Uncleared funds" run="openUncleared" />
  </AccountDetails>
);

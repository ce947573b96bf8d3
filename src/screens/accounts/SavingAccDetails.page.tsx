/*
 * Lays out the account page, adding two rows that lead on to the remittance limit and the
 * uncleared funds.
 */
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { AccountDetails } from './AccountDetails.tsx';
import { openLimit, openUncleared } from './SavingAccDetails.ts';

export default (
  <AccountDetails title="Account details">
    <ListRow icon="limit" title="Cash remittance limit" run={openLimit} />
    <ListRow icon="pending" title="Uncleared funds" run={openUncleared} />
  </AccountDetails>
);

import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { AccountDetails } from './AccountDetails.tsx';

export default (
  <AccountDetails title="Account details">
    <ListRow icon="limit" title="Cash remittance limit" run="openScreen" with={['CashRemitLimit']} />
    <ListRow icon="pending" title="Uncleared funds" run="openScreen" with={['UnclearedFundBreakup']} />
  </AccountDetails>
);

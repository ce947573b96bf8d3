import { ListRow } from '../../kit/listRow/ListRow';
import { AccountDetails } from './AccountDetails';

export default (
  <AccountDetails title="Loan">
    <ListRow icon="statement" title="Loan statement" run="openForAccount" with={['LoanStatement']} />
  </AccountDetails>
);

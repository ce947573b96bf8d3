/*
 * Extends the shared account details page with a row that opens the statement of the loan.
 */
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { AccountDetails } from './AccountDetails.tsx';
import { openStatement } from './LoanAccountDetails.ts';

export default (
  <AccountDetails title="Loan">
    <ListRow icon="statement" title="Loan statement" run={openStatement} />
  </AccountDetails>
);

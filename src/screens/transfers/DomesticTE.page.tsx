/*
 * Lets the customer pick the account whose transfers to other banks they want to see.
 * DomesticTE_Shown fills the list, and a tap passes the row element to showTransfers, which reads
 * the account back from it. Without accounts, the empty state takes the list's place.
 */
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import type { DebitAccount } from '../../shell/accounts/debit.ts';
import { showTransfers } from './DomesticTE.ts';

const account = fieldsOf<DebitAccount>();

export default (
  <Screen title="Domestic transfer enquiry">
    <p>Check your transfers to other banks. Which account did you pay from?</p>
    <List
      id="accounts"
      node="tbmbAccounts"
      iface="Accountcustom"
      empty={<EmptyState icon="account" title="No account for transfers" />}
    >
      <ListRow
        icon="account"
        title={<Text field={account.AccountNo} />}
        detail={<Text field={account.Label} />}
        run={showTransfers}
      />
    </List>
  </Screen>
);

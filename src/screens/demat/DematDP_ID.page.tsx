/*
 * Lists the customer's demat accounts by their DP ID and hands the tapped row to
 * fnNavigateDematServices. The list has no retry, because the IDs are given to the page rather
 * than fetched by it. DematDP_ID.ts fills it by the id 'DematAccountList'.
 */
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { fnNavigateDematServices } from './DematDP_ID.ts';
import type { DepositoryAccount } from './shared/depository.ts';

const account = fieldsOf<DepositoryAccount>();

export default (
  <Screen title="Select DP ID">
    <p>Which of your demat accounts?</p>
    <List
      id="DematAccountList"
      node="DematData"
      iface="DematDPIdAPI"
      empty={<EmptyState icon="stocks" title="No demat account was found" />}
    >
      <ListRow icon="stocks" title={<Text whole field={account.CustDpID} />} run={fnNavigateDematServices} />
    </List>
  </Screen>
);

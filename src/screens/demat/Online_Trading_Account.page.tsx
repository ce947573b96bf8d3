/*
 * Draws the three views of opening a trading account: the proof of identity, the account to pay
 * from and the demat account for the shares. The first two go on with a button that runs proceed.
 * The last has none, because tapping a row both chooses the ID and goes on.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { View } from '../../kit/views/View.tsx';
import { launchWebview, proceed } from './Online_Trading_Account.ts';
import type { DepositoryAccount } from './shared/depository.ts';

const account = fieldsOf<DepositoryAccount>();

/**
 * The names 'accounts' and 'ids' are also steps of the flow in Online_Trading_Account.ts, which
 * fills 'FromAccRow' and 'dpIds' by their ids. Rename them in both places.
 */
export default (
  <Screen title="Online Trading Account">
    <View name="proof" front footer={<Button run={proceed}>Continue</Button>}>
      <EmptyState icon="lock" title="First, we need to verify that it's you">
        <p>Enter your MPIN and an OTP to see the accounts you can use for trading.</p>
      </EmptyState>
    </View>
    <View name="accounts" footer={<Button run={proceed}>Proceed</Button>}>
      <p>Which account should your purchases be paid from?</p>
      <AccountChooser id="FromAccRow" title="Pay from" node="DepositAccList" />
    </View>
    <View name="ids">
      <p>Which demat account should hold your shares?</p>
      <List id="dpIds" node="DematData" iface="DematDPIdAPI">
        <ListRow icon="stocks" title={<Text whole field={account.CustDpID} />} run={launchWebview} />
      </List>
    </View>
  </Screen>
);

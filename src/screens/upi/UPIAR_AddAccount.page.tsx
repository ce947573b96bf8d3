/*
 * Two views for linking an account: a searchable list of banks, then the account found there with
 * a field for the new UPI ID. A tap on a bank runs `callReqListAccount`, which paints
 * `accountRows` and brings the second view to the front once the bank has named an account. The
 * button for another account and both notices start hidden, until the answers call for them. The
 * bank's part of the ID is plain text after the field, so it isn't in the field's value unless the
 * customer types it as well.
 */
import type { UpiBank } from '../../bank/upiAccounts.ts';
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { upiaddacc } from './UPIAR_AddAccount.ts';

const bank = fieldsOf<UpiBank>();

export default (
  <Screen title="Choose your bank">
    <View name="banks" front>
      <List
        id="addbank_bankList"
        node="banklist"
        iface="UPIGetAccPvdList"
        search="Search banks"
        retry={upiaddacc.callGetAccPvdList}
      >
        <ListRow icon="account" title={<Text field={bank.NAME} />} run={upiaddacc.callReqListAccount} />
      </List>
    </View>
    <View name="address" footer={<Button run={upiaddacc.getLocation}>Link account</Button>}>
      <Summary id="accountRows" />
      <Button id="moreAccounts" hidden look="quiet" run={upiaddacc.onClickMultipleAcc}>
        Choose another account
      </Button>
      <Field
        id="addAccVirtualId"
        label="Your new UPI ID"
        maxlength={30}
        on={{ input: upiaddacc.addressTyped }}
        end={<span class="upi-handle">@qzr</span>}
      />
      <Notice id="isFree" hidden look="success">
        This UPI ID is available.
      </Notice>
      <Notice id="isTaken" hidden look="warning">
        This UPI ID is already taken.
      </Notice>
      <Button look="quiet" run={upiaddacc.callCheckPspAvailability}>
        Check availability
      </Button>
    </View>
  </Screen>
);

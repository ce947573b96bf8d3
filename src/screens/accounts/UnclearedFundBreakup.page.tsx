import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';

export default (
  <Screen title="Uncleared funds">
    <Summary id="unclearedAccount" />
    <List id="uncleared" node="Unclrlist" iface="UnclearFundCustom" retry="load_UnclearedFundBreakup">
      <ListRow
        icon="cheque"
        title={<Text field="NAME" />}
        detail={
          <>
            Cheque <Text field="ref_instr_no" />, <Text whole field="DAT_REF_DOC" />
            <br />
            <Text whole field="draweeacct" />
            <br />
            <Text field="BRANCHDET" />
          </>
        }
        value={<Text field="money" />}
      />
    </List>
  </Screen>
);

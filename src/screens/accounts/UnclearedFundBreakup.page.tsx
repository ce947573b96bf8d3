import { Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';

export default (
  <Screen title="Uncleared funds">
    <Summary id="unclearedAccount" />
    <List id="uncleared" node="Unclrlist" iface="UnclearFundCustom" retry="load_UnclearedFundBreakup">
      <ListRow
        icon="cheque"
        title={<Text field="NAME" />}
        detail={
          <>
            Cheque <Text field="ref_instr_no" />, <Text kind="moment" field="DAT_REF_DOC" />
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

/*
 * Lays out the cheques that are still in clearing for one account. The summary on top and the list
 * are both filled by `load_UnclearedFundBreakup`, which also serves as the list's retry.
 */
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { type ChequeInClearing, load_UnclearedFundBreakup } from './UnclearedFundBreakup.ts';

/**
 * `money` is the formatted amount that the loader adds to each cheque, which is why a plain `Text`
 * can show it.
 */
const cheque = fieldsOf<ChequeInClearing>();

export default (
  <Screen title="Uncleared funds">
    <Summary id="unclearedAccount" />
    <List id="uncleared" node="Unclrlist" iface="UnclearFundCustom" retry={load_UnclearedFundBreakup}>
      <ListRow
        icon="cheque"
        title={<Text field={cheque.NAME} />}
        detail={
          <>
            Cheque <Text field={cheque.ref_instr_no} />, <Text kind="moment" field={cheque.DAT_REF_DOC} />
            <br />
            <Text whole field={cheque.draweeacct} />
            <br />
            <Text field={cheque.BRANCHDET} />
          </>
        }
        value={<Text field={cheque.money} />}
      />
    </List>
  </Screen>
);

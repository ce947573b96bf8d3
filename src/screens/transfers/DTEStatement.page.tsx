import { Amount } from '../../kit/amount/Amount.tsx';
import { Badge } from '../../kit/badge/Badge.tsx';
import { Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

export default (
  <Screen title="Transfers to other banks">
    <List id="transfers" node="Detail" iface="DTECustom">
      <ListRow
        title={<Text field="payee" />}
        detail={
          <>
            <Text kind="moment" field="date" /> · <Text field="kind" />
            <br />
            <Text field="reference" />
          </>
        }
        value={<Amount field="amount" />}
        valueDetail={
          <Badge>
            <Text field="status" />
          </Badge>
        }
      />
    </List>
  </Screen>
);

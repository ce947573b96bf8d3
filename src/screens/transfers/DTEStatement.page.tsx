import { Amount } from '../../kit/amount/Amount';
import { Badge } from '../../kit/badge/Badge';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { Screen } from '../../kit/page/Screen';

export default (
  <Screen title="Transfers to other banks">
    <List id="transfers" node="Detail" iface="DTECustom">
      <ListRow
        title={<Text field="payee" />}
        detail={
          <>
            <Text field="date" /> · <Text field="kind" />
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

import { Amount } from '../../kit/amount/Amount';
import { Badge } from '../../kit/badge/Badge';
import { Button } from '../../kit/button/Button';
import { EmptyState } from '../../kit/emptyState/EmptyState';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { Screen } from '../../kit/page/Screen';
import { Sheet } from '../../kit/sheet/Sheet';
import { Summary } from '../../kit/summary/Summary';

export default (
  <Screen title="Transfer history">
    <Summary id="statementQuery" />
    <List
      id="transferLog"
      node="transDetails"
      iface="FetchTransAuditLog"
      empty={
        <EmptyState icon="history" title="No transfers found">
          <p>Try another account or a longer period.</p>
          <Button look="secondary" run="back">
            Change
          </Button>
        </EmptyState>
      }
    >
      <ListRow
        title={<Text field="payee" />}
        detail={
          <>
            <Text field="day" /> · <Text field="kind" />
          </>
        }
        value={<Amount field="amount" />}
        valueDetail={
          <Badge>
            <Text field="outcome" />
          </Badge>
        }
        run="showTransfer"
      />
    </List>
    <Sheet id="transferSheet" title="Transfer">
      <Summary id="transferDetails" />
      <Button id="transferStatus" look="secondary" run="TransStatus">
        Check status
      </Button>
    </Sheet>
  </Screen>
);

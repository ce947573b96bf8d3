/*
 * Lays out a plain list of transfers to other banks, with payee and amount first, then time, kind
 * and reference, and the status as a badge. The rows have no handler, so a tap on them does
 * nothing.
 */
import type { DomesticTransfer } from '../../bank/transferLog.ts';
import { Amount } from '../../kit/amount/Amount.tsx';
import { Badge } from '../../kit/badge/Badge.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

const transfer = fieldsOf<DomesticTransfer>();

/**
 * The ID 'transfers' is the one that load_DTEStatement fills.
 */
export default (
  <Screen title="Transfers to other banks">
    <List id="transfers" node="Detail" iface="DTECustom">
      <ListRow
        title={<Text field={transfer.payee} />}
        detail={
          <>
            <Text kind="moment" field={transfer.date} /> · <Text field={transfer.kind} />
            <br />
            <Text field={transfer.reference} />
          </>
        }
        value={<Amount field={transfer.amount} />}
        valueDetail={
          <Badge>
            <Text field={transfer.status} />
          </Badge>
        }
      />
    </List>
  </Screen>
);

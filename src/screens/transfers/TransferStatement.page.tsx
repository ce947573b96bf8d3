/*
 * Lays out the transfer history: a summary of the query, the list, and a sheet with the details of
 * one transfer. Tapping a row runs showTransfer, the button in the sheet runs TransStatus, and the
 * one in the empty list runs back. Both notices start hidden, and at most one is shown, depending
 * on the transfer's state.
 */
import { Amount } from '../../kit/amount/Amount.tsx';
import { Badge } from '../../kit/badge/Badge.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { back, type ShownTransfer, showTransfer, TransStatus } from './TransferStatement.ts';

/**
 * Typed by ShownTransfer, the record that fillList receives, so the fields named in the row below
 * have to stay in step with that interface.
 */
const transfer = fieldsOf<ShownTransfer>();

/**
 * The ids are the link to the logic: paintRows, fillList, showIf and openSheet are called with
 * these same texts. Renaming one here without its counterpart leaves that part unpainted or in its
 * initial state.
 */
export default (
  <Screen title="Transfer history">
    <Summary id="statementQuery" />
    <List
      id="transferLog"
      node="transDetails"
      iface="FetchTransAuditLog"
      long
      empty={
        <EmptyState icon="history" title="No transfers found">
          <p>Try another account or a longer period.</p>
          <Button look="secondary" run={back}>
            Change
          </Button>
        </EmptyState>
      }
    >
      <ListRow
        title={<Text field={transfer.payee} />}
        detail={
          <>
            <Text field={transfer.day} /> · <Text field={transfer.kind} />
          </>
        }
        value={<Amount field={transfer.amount} />}
        valueDetail={
          <Badge>
            <Text field={transfer.status} />
          </Badge>
        }
        run={showTransfer}
      />
    </List>
    <Sheet id="transferSheet" title="Transfer">
      <Summary id="transferDetails" />
      <Notice id="transferNews" hidden>
        The bank has confirmed this transfer. If the money is still missing, raise a grievance ticket under
        Services, Service requests.
      </Notice>
      <Notice id="transferFailed" hidden>
        If the money has left your account and doesn't come back, raise a grievance ticket under Services,
        Service requests.
      </Notice>
      <Button id="transferStatus" look="secondary" run={TransStatus}>
        Check status
      </Button>
    </Sheet>
  </Screen>
);

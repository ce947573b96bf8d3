/*
 * Lays out the IMPS enquiry: a choice between transfers to mobile numbers and to accounts, with
 * either a list or a message below it. Both start hidden, and submit reveals the one that fits the
 * reply. Another choice runs `option`, which hides them again.
 */
import { Amount } from '../../kit/amount/Amount.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Choice } from '../../kit/field/Choice.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { type ImpsTransfer, option, submit } from './IMPSStat.ts';

const transfer = fieldsOf<ImpsTransfer>();

/**
 * The option values are more than labels: the chosen one goes to the bank as RequestID, and 'IFSC'
 * makes readTransfers skip one more part of each row.
 */
export default (
  <Screen title="IMPS status" footer={<Button run={submit}>Show status</Button>}>
    <Choice
      id="RequestID"
      label="Transfers to"
      look="row"
      options={[
        { val: 'MMID', desc: 'Mobile numbers' },
        { val: 'IFSC', desc: 'Accounts' },
      ]}
      value="MMID"
      on={{ change: option }}
    />
    <div id="impsResults" class="dispnone">
      <List id="impsTransfers" node="impsTransfers" iface="IMPSStat">
        <ListRow
          title={<Text field={transfer.payee} />}
          detail={
            <>
              <Text field={transfer.day} /> · <Text field={transfer.address} />
            </>
          }
          value={<Amount field={transfer.TranAmount} />}
          valueDetail={<Text field={transfer.Status} />}
        />
      </List>
    </div>
    <EmptyState id="impsMessage" hidden icon="history" title="No transfers to show">
      <p id="referencetext" />
    </EmptyState>
  </Screen>
);

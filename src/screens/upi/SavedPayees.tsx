import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import type { Operation } from '../../kit/page/actions.tsx';
import type { ShownUpiPayee } from './shared/payees.ts';

const payee = fieldsOf<ShownUpiPayee>();

/** The customer's UPI payees, in the tab that `turnTab` fills. A tap selects one. */
export function SavedPayees({ run }: { run: Operation }) {
  return (
    <>
      <List
        id="payees"
        node="ViewBeneficiaryRes"
        iface="UPIViewBeneficiary"
        search="Search payees"
        empty={<EmptyState icon="customers" title="No payees found" />}
        retry="turnTab"
      >
        <ListRow
          mark={<Text kind="face" field={payee.face} />}
          title={<Text field={payee.BENEFICIARYNAME} />}
          detail={<Text field={payee.foundBy} />}
          run={run}
        />
      </List>
      <Button look="secondary" run="openUpiPayeeForm">
        Add payee
      </Button>
    </>
  );
}

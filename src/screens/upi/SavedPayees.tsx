import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';

/** The customer's UPI payees, in the tab that `turnTab` fills. A tap selects one. */
export function SavedPayees({ run }: { run: string }) {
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
          mark={<Text kind="face" field="face" />}
          title={<Text field="BENEFICIARYNAME" />}
          detail={<Text field="foundBy" />}
          run={run}
        />
      </List>
      <Button look="secondary" run="openUpiPayeeForm">
        Add payee
      </Button>
    </>
  );
}

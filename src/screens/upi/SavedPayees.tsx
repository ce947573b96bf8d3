import type { JSX } from 'preact';
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';

interface Props {
  node: 'ViewBeneficiaryRes' | 'IFSCBeneficiaryResp';
  /** Member shown below the payee's name. */
  foundBy: string;
  run: string;
  retry: string;
}

/** The customer's UPI payees. A tap selects one. */
export function SavedPayees({ node, foundBy, run, retry }: Props): JSX.Element {
  return (
    <>
      <List
        id="payees"
        node={node}
        iface="UPIViewBeneficiary"
        search="Search payees"
        empty={<EmptyState icon="customers" title="No payees found" />}
        retry={retry}
      >
        <ListRow
          mark={<Text kind="face" field="face" />}
          title={<Text field="BENEFICIARYNAME" />}
          detail={<Text field={foundBy} />}
          run={run}
        />
      </List>
      <Button look="secondary" run="openUpiPayeeForm">
        Add payee
      </Button>
    </>
  );
}

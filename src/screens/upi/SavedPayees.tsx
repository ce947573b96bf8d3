/*
 * Draws a searchable list of UPI payees above a button that adds one. The component fetches
 * nothing and decides nothing about a tap: the screen around it passes in all three operations, so
 * one screen can pay the tapped payee where another asks them for money.
 */
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import type { Operation } from '../../kit/page/actions.tsx';
import type { ShownUpiPayee } from './shared/payees.ts';

const payee = fieldsOf<ShownUpiPayee>();

interface Props {
  /** What a tap on a payee does. */
  run: Operation;
  /**
   * Goes to the list as its `retry`, so it has to fill the list with the id `payees` again.
   */
  retry: Operation;
  add: Operation;
}

/** The customer's UPI payees. `showSavedPayees` fills the list. */
export function SavedPayees({ run, retry, add }: Props) {
  return (
    <>
      <List
        id="payees"
        node="ViewBeneficiaryRes"
        iface="UPIViewBeneficiary"
        search="Search payees"
        empty={<EmptyState icon="customers" title="No payees to choose here" />}
        retry={retry}
      >
        <ListRow
          mark={<Text kind="face" field={payee.face} />}
          title={<Text field={payee.BENEFICIARYNAME} />}
          detail={<Text field={payee.foundBy} />}
          run={run}
        />
      </List>
      <Button look="secondary" run={add}>
        Add payee
      </Button>
    </>
  );
}

/*
 * Renders the list of registered billers and what stands in its place when there are none. The
 * component receives no records: its single `ListRow` describes a row through the field names of
 * `ShownBiller`, and the list is filled by its id. Pages differ only in the props they pass.
 */
import type { ComponentChildren } from 'preact';
import { Button } from '../../../kit/button/Button.tsx';
import { EmptyState } from '../../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../../kit/form/Text.tsx';
import { List } from '../../../kit/list/List.tsx';
import { ListRow } from '../../../kit/listRow/ListRow.tsx';
import type { Operation } from '../../../kit/page/actions.tsx';
import { openAddition } from '../entries.ts';
import { registeredList } from './ids.ts';
import type { ShownBiller } from './registrationList.ts';

const biller = fieldsOf<ShownBiller>();

interface Props {
  /** The list only has billers on autopay. Customers may have others. */
  automatic?: boolean;
  /** What a tap on a biller does. */
  run?: Operation;
  /** Further controls of each row. */
  tools?: ComponentChildren;
}

/** The billers that the customer has registered. `showRegistered` fills the list. */
export function RegisteredBillers({ automatic, run, tools }: Props) {
  // With `automatic`, an empty list doesn't mean that the customer has no billers, so the text
  // explains how to switch autopay on.
  const none = (
    <EmptyState icon="bill" title={automatic ? 'No biller is on auto pay' : 'No billers yet'}>
      <p>
        {automatic
          ? 'You can switch it on for a biller under Manage billers, View billers.'
          : 'Register a biller once, and you will find its bills under View & pay bills.'}
      </p>
      <Button look="secondary" run={openAddition}>
        Add a biller
      </Button>
    </EmptyState>
  );
  // `retry` and a page's `run` may name operations by string, so renaming such an operation means
  // changing the string too.
  return (
    <List id={registeredList} node="Viewbiller_Res" iface="Viewbiller" empty={none} retry="showRegistered">
      <ListRow
        icon="bill"
        title={<Text field={biller.name} />}
        detail={
          <>
            <Text field={biller.short_name} />
            <br />
            <Text field={biller.BillerAuth} />
            <Text field={biller.Billerval} />
            <br />
            <Text field={biller.marks} />
          </>
        }
        run={run}
        tools={tools}
      />
    </List>
  );
}

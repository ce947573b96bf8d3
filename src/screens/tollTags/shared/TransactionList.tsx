/*
 * Lays out a list of tag transactions, with a text for the empty list and a way to try again. The
 * row is written once, in terms of field names instead of values.
 */
import type { TagTransaction } from '../../../bank/tollTags.ts';
import { Amount } from '../../../kit/amount/Amount.tsx';
import { EmptyState } from '../../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../../kit/form/Text.tsx';
import { List } from '../../../kit/list/List.tsx';
import { ListRow } from '../../../kit/listRow/ListRow.tsx';
import type { Operation } from '../../../kit/page/actions.tsx';

const transaction = fieldsOf<TagTransaction>();

interface Props extends Pick<Parameters<typeof EmptyState>[0], 'icon'> {
  id: string;
  /** Shown instead of an empty list. */
  empty: string;
  /**
   * Handed to the list as it is; this component doesn't call it.
   */
  retry: Operation;
  /** The transactions are those of all vehicles. */
  ofAll?: boolean;
}

/**
 * `id` names both the element and its node, so two lists on a page need different ones. `ofAll`
 * adds the vehicle number to the row's layout and so applies to the whole list, not to single
 * transactions.
 */
export function TransactionList({ id, icon, empty, retry, ofAll }: Props) {
  return (
    <List id={id} node={id} empty={<EmptyState icon={icon} title={empty} />} retry={retry}>
      <ListRow
        title={<Text field={transaction.DESCRIPTION} />}
        detail={
          <>
            <Text kind="moment" field={transaction.TRANSACTIONDATE} />
            {ofAll && (
              <>
                {' · '}
                <Text field={transaction.VEHICLENUMBER} />
              </>
            )}
            <br />
            <Text field={transaction.TRANSACTIONID} />
          </>
        }
        value={
          <>
            <Amount field={transaction.CREDITAMT} flow="in" />
            <Amount field={transaction.DEBITAMT} flow="out" />
          </>
        }
      />
    </List>
  );
}

import { Amount } from '../../../kit/amount/Amount.tsx';
import { EmptyState } from '../../../kit/emptyState/EmptyState.tsx';
import { Text } from '../../../kit/form/Text.tsx';
import { List } from '../../../kit/list/List.tsx';
import { ListRow } from '../../../kit/listRow/ListRow.tsx';

interface Props extends Pick<Parameters<typeof EmptyState>[0], 'icon'> {
  id: string;
  /** Shown instead of an empty list. */
  empty: string;
  retry: string;
  /** The transactions are those of all vehicles. */
  ofAll?: boolean;
}

export function TransactionList({ id, icon, empty, retry, ofAll }: Props) {
  return (
    <List id={id} node={id} empty={<EmptyState icon={icon} title={empty} />} retry={retry}>
      <ListRow
        title={<Text field="DESCRIPTION" />}
        detail={
          <>
            <Text kind="moment" field="TRANSACTIONDATE" />
            {ofAll && (
              <>
                {' · '}
                <Text field="VEHICLENUMBER" />
              </>
            )}
            <br />
            <Text field="TRANSACTIONID" />
          </>
        }
        value={
          <>
            <Amount field="CREDITAMT" flow="in" />
            <Amount field="DEBITAMT" flow="out" />
          </>
        }
      />
    </List>
  );
}

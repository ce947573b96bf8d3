/*
 * Shows the customer's payees in tabs, with a list for each kind. The page that uses it decides
 * the order of the tabs, the kinds that can be deleted and what the operations do. Each list holds
 * a single row as a pattern, whose texts name fields of ShownPayee, and the panel ids tie the
 * lists to their tabs.
 */
import { Badge } from '../../kit/badge/Badge.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import type { Operation } from '../../kit/page/actions.tsx';
import { HeaderButton } from '../../kit/page/Screen.tsx';
import { Tabs } from '../../kit/tabs/Tabs.tsx';
import { payeeKinds, type ShownPayee } from './shared/payees.ts';

const payee = fieldsOf<ShownPayee>();

interface Props {
  /** The kinds in the order of their tabs. */
  kinds: string;
  /** The kinds whose payees can be deleted here. */
  deletes: string;
  choose: Operation;
  remove: Operation;
  /**
   * Also runs as the retry of each list.
   */
  showPayees: Operation;
}

/** The customer's payees, a tab for each kind. `showPayees` fills it. */
export function PayeeLists({ kinds, deletes, choose, remove, showPayees }: Props) {
  // Each letter becomes a tab: 'WOM' gives W, O, M. A letter that payeeKinds lacks would give
  // undefined and break the drawing of the tabs.
  const inOrder = [...kinds].map((kind) => payeeKinds.find((one) => one.kind === kind)!);
  // The panels follow payeeKinds rather than the tabs, and all but its first start hidden. With
  // deletes 'WO', the test is false for M, so those rows get no delete button.
  return (
    <>
      <Tabs
        label="Types of payee"
        tabs={inOrder.map(({ tab, title }) => ({ id: tab, label: title, panel: `${tab}_panel` }))}
      />
      {payeeKinds.map(({ kind, tab, list, node, none }, index) => (
        <div key={tab} id={`${tab}_panel`} class={index > 0 ? 'dispnone' : undefined}>
          <List
            id={list}
            node={node}
            iface="BeneficiaryCustom"
            search="Search payees"
            empty={<EmptyState icon="customers" title={none} />}
            retry={showPayees}
          >
            <ListRow
              mark={<Text kind="face" field={payee.face} />}
              title={<Text field={payee.nickname} />}
              detail={
                <>
                  <Text field={payee.payeename} />
                  <br />
                  <Text field={payee.address} />
                </>
              }
              value={
                <Badge look="waiting">
                  <Text field={payee.waiting} />
                </Badge>
              }
              run={choose}
              tools={deletes.includes(kind) && <HeaderButton icon="delete" label="Delete" run={remove} />}
            />
          </List>
          <Notice id={`${list}_new`} hidden>
            You can pay new payees once the bank has activated them.
          </Notice>
        </div>
      ))}
    </>
  );
}

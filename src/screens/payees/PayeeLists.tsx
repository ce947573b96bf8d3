import type { ComponentChildren, JSX } from 'preact';
import { Badge } from '../../kit/badge/Badge';
import { EmptyState } from '../../kit/emptyState/EmptyState';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { Tabs } from '../../kit/tabs/Tabs';
import { payeeKinds } from './shared/payees';

interface Props {
  /** Runs when the customer has turned to another kind. */
  turned: string;
  /** Controls beside each payee. */
  tools?: ComponentChildren;
}

/** The customer's payees, a tab for each kind. `paintPayees` fills it. */
export function PayeeLists({ turned, tools }: Props): JSX.Element {
  return (
    <>
      <Tabs
        label="Kinds of payees"
        tabs={payeeKinds.map(({ tab, title }) => ({ id: tab, label: title, panel: `${tab}_panel` }))}
        run={turned}
      />
      {payeeKinds.map(({ tab, list, node }, index) => (
        <div key={tab} id={`${tab}_panel`} class={index > 0 ? 'dispnone' : undefined}>
          <List
            id={list}
            node={node}
            iface="BeneficiaryCustom"
            search="Search payees"
            empty={<EmptyState icon="customers" title="No payees found" />}
          >
            <ListRow
              mark={<Text field="initials" />}
              title={<Text field="nickname" />}
              detail={
                <>
                  <Text field="payeename" />
                  <br />
                  <Text field="address" />
                </>
              }
              value={
                <Badge look="waiting">
                  <Text field="waiting" />
                </Badge>
              }
              run="payeeListClicked"
              tools={tools}
            />
          </List>
        </div>
      ))}
    </>
  );
}

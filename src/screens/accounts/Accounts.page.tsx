import { Amount } from '../../kit/amount/Amount';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { HeaderButton, Screen } from '../../kit/page/Screen';
import { Section } from '../../kit/section/Section';
import { accountLists } from './accountLists';

export default (
  <Screen title="All accounts">
    {accountLists.map(({ node, kind, title }) => (
      <Section key={node} id={`${node}_section`} hidden title={title}>
        <small>
          Total Balance <span id={`${node}_balance`} />, Total Accounts - <span id={`${node}_count`} />
        </small>
        <List id={`${node}_list`} node={node} iface="AccountListcustom">
          <ListRow
            title={
              <>
                Acc No. : <Text whole field="Accountno" />
              </>
            }
            detail={
              <>
                {kind === 'LN' ? 'Outstanding Balance' : 'Available Balance'} <Amount field="BalAvailable" />
              </>
            }
            run="openAccountDetails"
            tools={<HeaderButton icon="statement" label="Statement" run="openAccountStatement" />}
          />
        </List>
      </Section>
    ))}
  </Screen>
);

/*
 * Draws one section for each entry of accountLists, with the total and the count above a list of
 * that kind's accounts. The sections start hidden and their spans empty: Accounts.ts goes through
 * the same accountLists, fills the elements by ids built from node, and shows a section only if it
 * has accounts. A tap on a row opens the account's details, and the button in the row opens its
 * statement.
 */
import type { AccountRecord } from '../../bank/accounts.ts';
import { Amount } from '../../kit/amount/Amount.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { HeaderButton, Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { openAccountDetails, openAccountStatement } from './Accounts.ts';
import { accountLists } from './accountLists.ts';

const account = fieldsOf<AccountRecord>();

/**
 * The suffixes _section, _balance and _count are written out again in paintAccounts, so change
 * them in both places.
 */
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
                Acc No. : <Text whole field={account.Accountno} />
              </>
            }
            detail={
              <>
                {kind === 'LN' ? 'Outstanding Balance' : 'Available Balance'}{' '}
                <Amount field={account.BalAvailable} currency={account.CurrencyCode} />
              </>
            }
            run={openAccountDetails}
            tools={<HeaderButton icon="statement" label="Statement" run={openAccountStatement} />}
          />
        </List>
      </Section>
    ))}
  </Screen>
);

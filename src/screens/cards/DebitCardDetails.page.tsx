/*
 * Lays out two views: the cards linked to a chosen account, and the details of one card. The
 * sibling module reads the account from the chooser and fills the list. Tapping a row runs
 * debitCardDetails, which fills the summary and switches to the second view. Rows show the masked
 * number only, and a failed list can be retried with the same function that first filled it.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { callDebitCardList, debitCardDetails, type LinkedCard } from './DebitCardDetails.ts';

const card = fieldsOf<LinkedCard>();

export default (
  <Screen title="Debit card details">
    <View name="cards" front>
      <AccountChooser id="FromAccRow" title="Account" balance="none" />
      <Section title="Cards linked to this account">
        <List
          id="debit_list"
          node="DebitAcctDet"
          iface="DebitCardList"
          empty={<EmptyState icon="card" title="No debit card for this account" />}
          retry={callDebitCardList}
        >
          <ListRow icon="card" title={<Text whole field={card.shownNumber} />} run={debitCardDetails} />
        </List>
      </Section>
    </View>
    <View name="details">
      <Summary id="DebitcardDtl" />
    </View>
  </Screen>
);

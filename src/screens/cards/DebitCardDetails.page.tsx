import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { EmptyState } from '../../kit/emptyState/EmptyState';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { Screen } from '../../kit/page/Screen';
import { Section } from '../../kit/section/Section';
import { Summary } from '../../kit/summary/Summary';
import { View } from '../../kit/views/View';

export default (
  <Screen title="Debit card details" menu>
    <View name="cards" front>
      <AccountChooser id="FromAccRow" title="Account" />
      <Section title="Its cards">
        <List
          id="debit_list"
          node="DebitAcctDet"
          iface="DebitCardList"
          empty={<EmptyState icon="card" title="No debit card for this account" />}
          retry="callDebitCardList"
        >
          <ListRow icon="card" title={<Text whole field="CardNo" />} run="debitCardDetails" />
        </List>
      </Section>
    </View>
    <View name="details">
      <Summary id="DebitcardDtl" />
    </View>
  </Screen>
);

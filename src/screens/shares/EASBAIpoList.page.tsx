import { Button } from '../../kit/button/Button';
import { Select } from '../../kit/field/Select';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';
import { View } from '../../kit/views/View';
import { IssueKinds } from './shared/IssueKinds';

export default (
  <Screen title="Bid Online">
    <View name="kinds" front>
      <IssueKinds run="chooseKind" />
    </View>
    <View name="issues">
      <Select id="invrCatList" label="You bid as" on={{ change: 'categoryChosen' }} />
      <List id="issues" node="issueDtls" iface="eASBAGetIssueList">
        <ListRow
          icon="stocks"
          title={<Text field="issueName" />}
          detail={
            <>
              Bids until <Text whole field="issueEndDate" />
            </>
          }
          run="openIssue"
        />
      </List>
    </View>
    <View name="issue" footer={<Button run="lauchbid">Bid online</Button>}>
      <h2 id="issueName">&nbsp;</h2>
      <Summary id="issueRows" />
    </View>
  </Screen>
);

/*
 * Lays out bidding in three views: the kind of issue, the issues filtered by investor category,
 * and one issue in detail. The select, the list, the heading and the summary start without data,
 * and the functions in EASBAIpoList.ts fill them by id. An id renamed here must be renamed there
 * too.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { categoryChosen, chooseKind, lauchbid, openIssue, type ShownIssue } from './EASBAIpoList.ts';
import { IssueKinds } from './shared/IssueKinds.tsx';

/**
 * Typed as `ShownIssue` because the rows show `window`, a text that `shownIssue` adds to the
 * issue.
 */
const issue = fieldsOf<ShownIssue>();

export default (
  <Screen title="Bid Online">
    <View name="kinds" front>
      <IssueKinds run={chooseKind} />
    </View>
    <View name="issues">
      <Select
        id="invrCatList"
        label="Investor category"
        placeholder="Please Select"
        on={{ change: categoryChosen }}
      />
      <List id="issues" node="issueDtls" iface="eASBAGetIssueList">
        <ListRow
          icon="stocks"
          title={<Text field={issue.issueName} />}
          detail={<Text field={issue.window} />}
          run={openIssue}
        />
      </List>
    </View>
    <View name="issue" footer={<Button run={lauchbid}>Bid online</Button>}>
      <h2 id="issueName">&nbsp;</h2>
      <Summary id="issueRows" />
    </View>
  </Screen>
);

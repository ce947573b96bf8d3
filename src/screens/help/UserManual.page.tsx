/*
 * Lays out the manual as two lists in two views. The chapters are in front, and a tapped chapter
 * either opens its document or fills the second list with its sections. Both lists hold the same
 * kind of record and differ in the heading they show and the handler they run.
 */
import type { ManualRecord } from '../../bank/help.ts';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { View } from '../../kit/views/View.tsx';
import { userManualpdf, userManualpdfSub } from './UserManual.ts';

const manual = fieldsOf<ManualRecord>();

export default (
  <Screen title="User Manual" layout="NewLayout">
    <View name="chapters" front>
      <List id="chapters" node="ManualName" iface="USERMANUAL_List">
        <ListRow title={<Text field={manual.MAIN_MENU_HEADING} />} run={userManualpdf} />
      </List>
    </View>
    <View name="sections">
      <List id="sections" node="ManualSections" iface="USERMANUAL_Sections">
        <ListRow title={<Text field={manual.SUB_MENU_HEADING} />} run={userManualpdfSub} />
      </List>
    </View>
  </Screen>
);

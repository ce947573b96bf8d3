/*
 * Lays out two views: a searchable list of branches, which is in front, and the details of one
 * branch. Tapping a row or changing the select fetches details, and the quiet button leads back to
 * the list. The functions behind them fill the list, the select and the summary by id, so these
 * ids must match those in `SundayWorkBranch.ts`.
 */
import type { SundayBranch } from '../../bank/branches.ts';
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import {
  branchnamesrch,
  load_SundayWorkBranch,
  onClickBranchList,
  sundayBranchDetailsCheck,
} from './SundayWorkBranch.ts';

/**
 * The field names are typed by `SundayBranch`, the same record that `onClickBranchList` reads back
 * from the tapped row.
 */
const branch = fieldsOf<SundayBranch>();

export default (
  <Screen title="Open on Sundays">
    <View name="list" front>
      <List
        id="listBranch"
        node="branchList"
        iface="SelectBranchCustom"
        search="Search branches"
        searchFrom={3}
        empty={<EmptyState icon="account" title="No branch was found" />}
        retry={load_SundayWorkBranch}
      >
        <ListRow icon="account" title={<Text field={branch.BranchName} />} run={onClickBranchList} />
      </List>
    </View>
    <View name="branch">
      <Select id="SunBrnDet_brnName" label="Branch" on={{ change: sundayBranchDetailsCheck }} />
      <Summary id="branchDetails" />
      <Button look="quiet" icon="search" run={branchnamesrch}>
        Search another branch
      </Button>
    </View>
  </Screen>
);

import type { PointsEntry } from '../../bank/offers.ts';
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PeriodFields } from '../../kit/period/PeriodFields.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { selectOpetion, showPoints, submitRewards } from './ZerinRewards.ts';

const entry = fieldsOf<PointsEntry>();

export default (
  <Screen title="Reward points" footer={<Button run={submitRewards}>Show statement</Button>}>
    <Select
      id="statementType"
      label="What would you like to see?"
      placeholder="Please Select"
      options={[
        { val: '1', desc: 'Account Summary' },
        { val: '2', desc: 'Mini Statement' },
        { val: '3', desc: 'Account Statement' },
      ]}
      on={{ change: selectOpetion }}
    />
    <PeriodFields id="period" hidden />
    <Summary id="points" live />
    <LoadFailure id="pointsFailed" hidden title="We couldn't load your points" run={showPoints} />
    <List
      id="pointEntries"
      hidden
      node="PointEntries"
      iface="ZerinRewards"
      empty={<EmptyState icon="reward" title="No points to show" />}
    >
      <ListRow
        title={<Text field={entry.TransDesc} />}
        detail={<Text kind="moment" field={entry.TransDate} />}
        value={<Text field={entry.Points} />}
      />
    </List>
  </Screen>
);

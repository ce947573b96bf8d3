import { Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary, SummaryRow } from '../../kit/summary/Summary.tsx';

export default (
  <Screen title="Locker">
    <List id="lockers" node="LockerDet" iface="LockerDetailsCustom" retry="load_LockerDetails">
      <Summary>
        <SummaryRow label="Locker">
          <Text field="LOCKER_NO" />
        </SummaryRow>
        <SummaryRow label="Size">
          <Text field="LOCKER_TYPE" />
        </SummaryRow>
        <SummaryRow label="Branch">
          <Text field="BRANCH_DET" />
        </SummaryRow>
        <SummaryRow label="Annual rent">
          <Text field="rent" />
        </SummaryRow>
        <SummaryRow label="Rent due on">
          <Text kind="moment" field="RENT_DUE_DATE" />
        </SummaryRow>
      </Summary>
    </List>
  </Screen>
);

/*
 * Lays out a list in which each locker is a small summary of number, size, branch, rent and due
 * date. Field names come from the type of the prepared locker, so a field that is renamed there
 * fails to compile here. The rent arrives as finished text, while the due date is still the bank's
 * value and is formatted by its row.
 */
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary, SummaryRow } from '../../kit/summary/Summary.tsx';
import { load_LockerDetails, type ShownLocker } from './LockerDetails.ts';

const locker = fieldsOf<ShownLocker>();

export default (
  <Screen title="Locker">
    <List id="lockers" node="LockerDet" iface="LockerDetailsCustom" retry={load_LockerDetails}>
      <Summary>
        <SummaryRow label="Locker">
          <Text field={locker.LOCKER_NO} />
        </SummaryRow>
        <SummaryRow label="Size">
          <Text field={locker.LOCKER_TYPE} />
        </SummaryRow>
        <SummaryRow label="Branch">
          <Text field={locker.BRANCH_DET} />
        </SummaryRow>
        <SummaryRow label="Annual rent">
          <Text field={locker.rent} />
        </SummaryRow>
        <SummaryRow label="Rent due on">
          <Text kind="moment" field={locker.RENT_DUE_DATE} />
        </SummaryRow>
      </Summary>
    </List>
  </Screen>
);

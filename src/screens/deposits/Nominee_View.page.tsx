/*
 * Lays out two views: the list of deposits, and the details of one nominee. A row shows the texts
 * that shownDeposit prepares, and a tap on it runs NomineeMenu; retrying the list runs
 * NomineeAccounts, the same loader that fills it at first. The OTP sheet stands outside both
 * views.
 */
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { NomineeDetails } from '../../kit/nominee/NomineeDetails.tsx';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { View } from '../../kit/views/View.tsx';
import { NomineeAccounts, NomineeMenu, type ShownDeposit } from './Nominee_View.ts';

/**
 * No deposit exists here yet: these are typed references to the fields of ShownDeposit, which tell
 * each Text what to show.
 */
const deposit = fieldsOf<ShownDeposit>();

export default (
  <Screen title="View/Update Nominee">
    <View name="deposits" front>
      <p>Your nominee receives the deposit if you pass away.</p>
      <List
        id="deposits"
        node="Details"
        iface="SR_GetNomineeMasterDetails"
        empty={<EmptyState icon="deposit" title="No deposits" />}
        retry={NomineeAccounts}
      >
        <ListRow
          icon="deposit"
          title={<Text field={deposit.number} />}
          detail={
            <>
              <Text field={deposit.kind} />
              <br />
              <Text field={deposit.nominee} />
            </>
          }
          run={NomineeMenu}
        />
      </List>
    </View>
    <View name="details">
      <NomineeDetails />
    </View>
    <OtpSheet />
  </Screen>
);

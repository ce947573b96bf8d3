import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { MpinSheet } from '../../kit/mpinSheet/MpinSheet';
import { NomineeDetails } from '../../kit/nominee/NomineeDetails';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet';
import { Screen } from '../../kit/page/Screen';
import { View } from '../../kit/views/View';

export default (
  <Screen title="View/Update Nominee">
    <View name="deposits" front>
      <p>Who receives a deposit when you are no longer there.</p>
      <List id="deposits" node="Details" iface="SR_GetNomineeMasterDetails" retry="NomineeAccounts">
        <ListRow
          icon="deposit"
          title={<Text field="number" />}
          detail={<Text field="nominee" />}
          run="NomineeMenu"
        />
      </List>
    </View>
    <View name="details">
      <NomineeDetails />
    </View>
    <OtpSheet />
    <MpinSheet />
  </Screen>
);

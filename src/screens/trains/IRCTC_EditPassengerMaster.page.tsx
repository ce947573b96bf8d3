/*
 * Draws the list of saved passengers and the form that edits one of them. Tapping a row opens the
 * form, while the delete button inside the row acts without it; both handlers find their passenger
 * from the row element they receive. The footer button of the form saves the entries.
 */
import { Button } from '../../kit/button/Button.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { HeaderButton, Screen } from '../../kit/page/Screen.tsx';
import { View } from '../../kit/views/View.tsx';
import { IRCTC_EditPassengerMaster, type ShownSavedPassenger } from './IRCTC_EditPassengerMaster.ts';
import { PassengerFields } from './shared/PassengerFields.tsx';

/**
 * The field names are tied by type to what shownPassenger returns, so a field added or renamed
 * there has to be followed in the row below.
 */
const passenger = fieldsOf<ShownSavedPassenger>();

export default (
  <Screen title="Saved passengers">
    <View name="list" front>
      <List id="Existing_list" node="existingdetails" iface="ExistingPassengerDetails">
        <ListRow
          title={<Text field={passenger.eName} />}
          detail={
            <>
              <Text field={passenger.eNickName} /> · <Text field={passenger.eGender} /> ·{' '}
              <Text field={passenger.eAge} />
              <br />
              Saved on <Text kind="moment" field={passenger.eCreatedTs} />
            </>
          }
          run={IRCTC_EditPassengerMaster.EditUserDetails}
          tools={
            <HeaderButton icon="delete" label="Delete" run={IRCTC_EditPassengerMaster.RemoveUserDetails} />
          }
        />
      </List>
    </View>
    <View
      name="form"
      footer={<Button run={IRCTC_EditPassengerMaster.UpdatePassengerMaster}>Save passenger</Button>}
    >
      <PassengerFields form={IRCTC_EditPassengerMaster} />
    </View>
  </Screen>
);

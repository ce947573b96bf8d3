/*
 * Offers two rows, one to add a passenger and one to view or edit the saved ones, and hands each
 * tap to IRCTC_PassengerMaster.
 */
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { IRCTC_PassengerMaster } from './IRCTC_PassengerMaster.ts';

export default (
  <Screen title="Saved passengers" menu>
    <ListRow
      icon="addPayee"
      title="Add a passenger"
      detail="Saved for all your journeys"
      run={IRCTC_PassengerMaster.AddNewPassenger}
    />
    <ListRow
      icon="customers"
      title="View or edit passengers"
      run={IRCTC_PassengerMaster.EditPassengerDetails}
    />
  </Screen>
);

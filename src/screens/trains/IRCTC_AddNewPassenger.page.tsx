/*
 * Lays out the form for saving a new passenger. The shared fields get the same object that holds
 * the save action.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { IRCTC_AddNewPassenger } from './IRCTC_AddNewPassenger.ts';
import { PassengerFields } from './shared/PassengerFields.tsx';

export default (
  <Screen
    title="Add a passenger"
    footer={<Button run={IRCTC_AddNewPassenger.InsertPassengerMaster}>Save passenger</Button>}
  >
    <PassengerFields form={IRCTC_AddNewPassenger} />
  </Screen>
);

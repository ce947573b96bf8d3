import { Button } from '../../kit/button/Button';
import { Screen } from '../../kit/page/Screen';
import { PassengerFields } from './shared/PassengerFields';

export default (
  <Screen
    title="Add a passenger"
    footer={<Button run="IRCTC_AddNewPassenger.InsertPassengerMaster">Save passenger</Button>}
  >
    <PassengerFields />
  </Screen>
);

import { Button } from '../../kit/button/Button';
import { Screen } from '../../kit/page/Screen';
import { PayeeLists } from './PayeeLists';

export default (
  <Screen
    title="Payees"
    footer={
      <Button icon="addPayee" run="Addpayee">
        Add payee
      </Button>
    }
  >
    <PayeeLists deletes="WOM" />
  </Screen>
);

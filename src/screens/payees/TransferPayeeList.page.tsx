import { Button } from '../../kit/button/Button';
import { Screen } from '../../kit/page/Screen';
import { PayeeLists } from './PayeeLists';

export default (
  <Screen
    title="Pay a payee"
    footer={
      <Button look="secondary" icon="addPayee" run="Addpayee">
        Add payee
      </Button>
    }
  >
    <PayeeLists turned="transTypeChange" deletes="WO" />
  </Screen>
);

import { Button } from '../../kit/button/Button';
import { DebitCardForm } from '../../kit/debitCard/DebitCardForm';
import { Screen } from '../../kit/page/Screen';

export default (
  <Screen title="Confirm with your card" footer={<Button run="Cardval">Next</Button>}>
    <DebitCardForm complete="atmPinTyped" />
  </Screen>
);

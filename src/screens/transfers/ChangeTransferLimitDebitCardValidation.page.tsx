import { Button } from '../../kit/button/Button';
import { DebitCardForm } from '../../kit/debitCard/DebitCardForm';
import { Screen } from '../../kit/page/Screen';
import { View } from '../../kit/views/View';

export default (
  <Screen title="Confirm with your card">
    <View name="card" front footer={<Button run="Cardval">Next</Button>}>
      <DebitCardForm complete="atmPinTyped" />
    </View>
  </Screen>
);

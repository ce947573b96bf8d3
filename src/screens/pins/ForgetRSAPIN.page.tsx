import { Button } from '../../kit/button/Button';
import { DebitCardForm } from '../../kit/debitCard/DebitCardForm';
import { Screen } from '../../kit/page/Screen';
import { View } from '../../kit/views/View';
import { TokenPinFields } from './TokenPinFields';

export default (
  <Screen title="Forgotten RSA PIN" menu>
    <View name="card" front footer={<Button run="proveWithCard">Next</Button>}>
      <DebitCardForm complete="atmPinTyped" />
    </View>
    <View name="pin" footer={<Button run="resetTokenPin">Set RSA PIN</Button>}>
      <TokenPinFields />
    </View>
  </Screen>
);

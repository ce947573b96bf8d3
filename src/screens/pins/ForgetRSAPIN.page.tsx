/*
 * Lays out the two stages of resetting a forgotten RSA PIN: the debit card in front, then the
 * shared fields of TokenPinFields. ForgetRSAPIN.ts moves between them by view name.
 */
import { Button } from '../../kit/button/Button.tsx';
import { DebitCardForm } from '../../kit/debitCard/DebitCardForm.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { View } from '../../kit/views/View.tsx';
import { atmPinTyped, proveWithCard, resetTokenPin } from './ForgetRSAPIN.ts';
import { TokenPinFields } from './TokenPinFields.tsx';

export default (
  <Screen title="Forgot RSA PIN">
    <View name="card" front footer={<Button run={proveWithCard}>Next</Button>}>
      <DebitCardForm complete={atmPinTyped} />
    </View>
    <View name="pin" footer={<Button run={resetTokenPin}>Set RSA PIN</Button>}>
      <TokenPinFields />
    </View>
  </Screen>
);

/*
 * Lays out the registration of a biller as a form, a confirmation and a result. The form has an
 * autopay switch with a schedule, and each turn of the switch is passed on to the form's logic.
 * After a failure the customer can try again, after a success add another.
 */
import { NetworkMark } from '../../kit/billers/NetworkMark.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { View } from '../../kit/views/View.tsx';
import { addAnotherBiller, backConf, backmanage, proceed, verifyFPTStatus } from './AddBillerBBPS.ts';
import { AdditionResult } from './AdditionResult.tsx';
import { RegistrationFields } from './shared/RegistrationFields.tsx';

export default (
  <Screen title="Add Biller">
    <View name="form" front footer={<Button run={proceed}>Proceed</Button>}>
      <RegistrationFields switched={verifyFPTStatus} schedule />
    </View>
    <ConfirmView>
      <NetworkMark />
    </ConfirmView>
    <AdditionResult
      tryAgain={backConf}
      addAnother={addAnotherBiller}
      leave={{ label: 'Manage billers', run: backmanage }}
    />
  </Screen>
);

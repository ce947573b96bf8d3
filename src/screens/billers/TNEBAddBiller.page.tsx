/*
 * Lays out one form that serves two purposes, paying a bill and saving a biller. It is written for
 * paying: the nickname field starts hidden and the button reads Get bill, until
 * TNEBAddBiller_Shown adapts both for an addition.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { ConfirmView, OrderResult } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { View } from '../../kit/views/View.tsx';
import { ConsumerFields } from './shared/ElectricityFields.tsx';
import { proceed } from './TNEBAddBiller.ts';

export default (
  <Screen title="TNEB">
    <View
      name="form"
      front
      footer={
        <Button id="consumerButton" run={proceed}>
          Get bill
        </Button>
      }
    >
      <Field id="boardNickname" hidden label="Nickname" hint="A name that helps you find this biller" />
      <ConsumerFields />
    </View>
    <ConfirmView />
    <OrderResult />
  </Screen>
);

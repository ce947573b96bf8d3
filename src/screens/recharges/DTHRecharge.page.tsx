import { Button } from '../../kit/button/Button.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { FavouriteButton, FavouriteName } from '../../kit/favourites/FavouriteName.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { ConfirmView, OrderResult } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { AfterResult } from '../../kit/result/ResultView.tsx';
import { TpinView } from '../../kit/tpinProof/TpinView.tsx';
import { View } from '../../kit/views/View.tsx';
import { proceed } from './DTHRecharge.ts';
import { numberLabels } from './shared/record.ts';

export default (
  <Screen title="DTH recharge">
    <View name="form" front footer={<Button run={proceed}>Proceed</Button>}>
      <LoadFailure id="formFailed" hidden alone title="We couldn't load the form" />
      <Select id="payingAccount" label="Pay from" placeholder="Please Select" />
      <Select id="operator" label="Operator" placeholder="Please Select" />
      <Field id="subscriber" kind="number" label={numberLabels.television} maxlength={20} />
      <Field id="amount" kind="amount" label="Amount" maxlength={12} />
    </View>
    <ConfirmView />
    <TpinView />
    <OrderResult>
      <AfterResult verdicts={['success']}>
        <FavouriteButton />
      </AfterResult>
    </OrderResult>
    <FavouriteName />
  </Screen>
);

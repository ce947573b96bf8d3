/*
 * Lays out the shop and the amount before login. The view's name, `form`, is also the first step
 * of the script's flow.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { View } from '../../kit/views/View.tsx';
import { proceed } from './Pre_BQRMerchantDetails.ts';
import { ShopFields } from './shared/ShopFields.tsx';

export default (
  <Screen title="Bharat QR" beforeLogin>
    <View name="form" front footer={<Button run={proceed}>Proceed</Button>}>
      <ShopFields />
    </View>
  </Screen>
);

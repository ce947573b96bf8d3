import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { Button } from '../../kit/button/Button';
import { Screen } from '../../kit/page/Screen';
import { View } from '../../kit/views/View';
import { ShopFields } from './shared/ShopFields';

export default (
  <Screen title="Bharat QR" home={false}>
    <View name="form" front footer={<Button run="proceed">Proceed</Button>}>
      <ShopFields />
    </View>
    <AuthoriseView />
  </Screen>
);

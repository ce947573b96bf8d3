import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { Button } from '../../kit/button/Button';
import { Screen } from '../../kit/page/Screen';
import { View } from '../../kit/views/View';
import { CardInHand } from './shared/CardInHand';
import { NewCardPin } from './shared/NewCardPin';

export default (
  <Screen title="Card PIN">
    <View name="pin" front footer={<Button run="dbcInstantPinGeneration.setPin">Save</Button>}>
      <CardInHand />
      <NewCardPin />
    </View>
    <AuthoriseView />
  </Screen>
);

/*
 * Lays out the PIN screen as a single view, with the card above the new PIN fields and a Save
 * button that runs proceed.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { View } from '../../kit/views/View.tsx';
import { proceed } from './DBC_InstantPinGeneration.ts';
import { CardInHand } from './shared/CardInHand.tsx';
import { NewCardPin } from './shared/NewCardPin.tsx';

export default (
  <Screen title="Card PIN">
    <View name="pin" front footer={<Button run={proceed}>Save</Button>}>
      <CardInHand />
      <NewCardPin />
    </View>
  </Screen>
);

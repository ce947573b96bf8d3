/*
 * Puts `DateKinds` on a screen of its own, with the menu.
 */
import { Screen } from '../../kit/page/Screen';
import { DateKinds } from './DateKinds';

export default (
  <Screen title="Special dates" menu>
    <DateKinds />
  </Screen>
);

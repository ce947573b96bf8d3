/*
 * Offers the picture and nickname controls on a screen of their own.
 */
import { Screen } from '../../kit/page/Screen.tsx';
import { ProfileHead } from './ProfileHead.tsx';

export default (
  <Screen title="Personalize">
    <p>Your picture and nickname appear when you open the app on this phone.</p>
    <ProfileHead />
  </Screen>
);

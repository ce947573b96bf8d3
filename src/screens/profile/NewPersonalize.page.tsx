import { Screen } from '../../kit/page/Screen.tsx';
import { ProfileHead } from './ProfileHead.tsx';

export default (
  <Screen title="Personalize">
    <p>Your picture and your nickname greet you on this phone.</p>
    <ProfileHead />
  </Screen>
);

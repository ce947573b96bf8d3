import { Screen } from '../../kit/page/Screen';
import { ProfileHead } from './ProfileHead';

export default (
  <Screen title="Personalize" menu>
    <p>Your picture and your nickname greet you on this phone.</p>
    <ProfileHead />
  </Screen>
);

import { Screen } from '../../kit/page/Screen';
import { ApplicationDetails } from './shared/ApplicationDetails';

export default (
  <Screen title="Your bid">
    <ApplicationDetails />
  </Screen>
);

/*
 * Frames the containers that `showApplication` fills with one application.
 */
import { Screen } from '../../kit/page/Screen.tsx';
import { ApplicationDetails } from './shared/ApplicationDetails.tsx';

export default (
  <Screen title="Your bid">
    <ApplicationDetails />
  </Screen>
);

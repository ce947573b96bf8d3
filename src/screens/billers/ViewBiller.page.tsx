import { HeaderButton, Screen } from '../../kit/page/Screen';
import { RegisteredBillers } from './shared/RegisteredBillers';

export default (
  <Screen title="View billers">
    <RegisteredBillers tools={<HeaderButton icon="delete" label="Delete" run="deleteRegistered" />} />
  </Screen>
);

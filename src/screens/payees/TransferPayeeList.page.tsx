import { Screen } from '../../kit/page/Screen';
import { PayeeLists } from './PayeeLists';

export default (
  <Screen title="Pay a payee">
    <PayeeLists turned="transTypeChange" />
  </Screen>
);

import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';

export default (
  <Screen title="Linked account">
    <Summary id="accountRows" />
  </Screen>
);

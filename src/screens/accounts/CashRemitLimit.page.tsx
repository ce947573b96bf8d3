import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';

export default (
  <Screen title="Cash remittance limit">
    <Summary id="remittanceAccount" />
    <Summary id="remittanceLimit" />
  </Screen>
);

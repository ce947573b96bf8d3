import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';

export default (
  <Screen title="Cash remittance limit">
    <Summary id="remittanceAccount">{null}</Summary>
    <Summary id="remittanceLimit">{null}</Summary>
  </Screen>
);

/*
 * Holds two empty summaries, the account and its limit, which CashRemitLimit.ts paints by id.
 */
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';

export default (
  <Screen title="Cash remittance limit">
    <Summary id="remittanceAccount" />
    <Summary id="remittanceLimit" />
  </Screen>
);

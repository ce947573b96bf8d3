/*
 * Holds an empty summary, which `UPIAR_AccountDetails_Shown` fills through the id `accountRows`.
 */
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';

export default (
  <Screen title="Linked account">
    <Summary id="accountRows" />
  </Screen>
);

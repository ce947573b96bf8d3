/*
 * Puts the account's summary above the shared statement panel, whose retry fetches the entries
 * again.
 */
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { callGetMiniStatement } from './MiniStatement.ts';
import { StatementPanel } from './StatementPanel.tsx';

export default (
  <Screen title="Mini statement">
    <Summary id="statementAccount" />
    <StatementPanel retry={callGetMiniStatement} />
  </Screen>
);

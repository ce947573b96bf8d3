import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';
import { StatementPanel } from './StatementPanel';

export default (
  <Screen title="Mini statement">
    <Summary id="statementAccount" />
    <StatementPanel />
  </Screen>
);

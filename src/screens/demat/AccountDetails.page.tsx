import { StatementScreen } from './StatementScreen';

export default <StatementScreen title="Demat account details" retry="load_AccountDetails" />;

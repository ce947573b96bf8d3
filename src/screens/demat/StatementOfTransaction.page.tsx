import { StatementScreen } from './StatementScreen';

export default <StatementScreen title="Demat transactions" retry="load_StatementOfTransaction" />;

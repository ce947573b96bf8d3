import { StatementScreen } from './StatementScreen';

export default <StatementScreen title="Holdings" retry="load_HoldingDetails" />;

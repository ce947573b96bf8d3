import { StatementScreen } from './StatementScreen';

export default <StatementScreen title="Demat bill" retry="load_DEMATBillDetails" />;

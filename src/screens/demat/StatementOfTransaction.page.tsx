import { StatementScreen } from './StatementScreen.tsx';

export default <StatementScreen title="Demat transactions" retry="load_StatementOfTransaction" />;

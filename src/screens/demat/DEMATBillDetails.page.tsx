/*
 * Draws the shared statement screen for one bill, with a retry.
 */
import { StatementScreen } from './StatementScreen.tsx';

export default <StatementScreen title="Demat bill" retry="load_DEMATBillDetails" />;

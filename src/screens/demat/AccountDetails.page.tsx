/*
 * Draws the shared statement screen with the title for account details.
 */
import { StatementScreen } from './StatementScreen.tsx';

export default <StatementScreen title="Demat account details" />;

/*
 * Draws the shared statement screen with the title for holdings.
 */
import { StatementScreen } from './StatementScreen.tsx';

export default <StatementScreen title="Holdings" />;

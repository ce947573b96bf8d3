/*
 * Shows the statement page as the toll tag statement history.
 */
import { StatementPage } from './StatementPage';

export default <StatementPage />;

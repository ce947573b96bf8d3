/*
 * Shows the page on which customers request a statement.
 */
import { StatementRequestPage } from './StatementRequestPage';

export default <StatementRequestPage />;

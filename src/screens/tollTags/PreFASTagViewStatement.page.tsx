/*
 * Shows the shared statement request page in its variant before login.
 */
import { StatementRequestPage } from './StatementRequestPage.tsx';

export default <StatementRequestPage beforeLogin />;

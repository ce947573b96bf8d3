/*
 * Shows the shared statement page in its variant before login.
 */
import { StatementPage } from './StatementPage.tsx';

export default <StatementPage beforeLogin />;

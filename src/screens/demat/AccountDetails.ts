/*
 * Binds the shared statement logic to 'AccountDetails' and exports its functions under this page's
 * names.
 */
import { statementScreen } from './statementScreen.ts';

const { load, backPressed } = statementScreen('AccountDetails');

export { backPressed, load as load_AccountDetails };

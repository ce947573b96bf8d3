/*
 * Binds the shared statement logic to 'HoldingDetails' under this page's names.
 */
import { statementScreen } from './statementScreen.ts';

const { load, backPressed } = statementScreen('HoldingDetails');

export { backPressed, load as load_HoldingDetails };

import { statementScreen } from './statementScreen.ts';

const { load, backPressed } = statementScreen('transactions');

export { backPressed, load as load_StatementOfTransaction };

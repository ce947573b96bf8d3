import { statementScreen } from './statementScreen.ts';

const { load, shown, backPressed } = statementScreen('transactions');

export { backPressed, load as load_StatementOfTransaction, shown as StatementOfTransaction_Shown };

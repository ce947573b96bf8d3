import { statementScreen } from './statementScreen';

const { load, shown, backPressed } = statementScreen('transactions');

export { backPressed, load as load_StatementOfTransaction, shown as StatementOfTransaction_Shown };

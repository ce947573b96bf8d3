import { statementScreen } from './statementScreen.ts';

const { load, backPressed } = statementScreen('StatementOfTransaction');

export { backPressed, load as load_StatementOfTransaction };

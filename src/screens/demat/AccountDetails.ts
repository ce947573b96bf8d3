import { statementScreen } from './statementScreen.ts';

const { load, backPressed } = statementScreen('account');

export { backPressed, load as load_AccountDetails };

import { statementScreen } from './statementScreen.ts';

const { load, backPressed } = statementScreen('holdings');

export { backPressed, load as load_HoldingDetails };

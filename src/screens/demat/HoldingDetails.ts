import { statementScreen } from './statementScreen.ts';

const { load, shown, backPressed } = statementScreen('holdings');

export { backPressed, load as load_HoldingDetails, shown as HoldingDetails_Shown };

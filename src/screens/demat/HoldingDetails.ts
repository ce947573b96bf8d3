import { statementScreen } from './statementScreen';

const { load, shown, backPressed } = statementScreen('holdings');

export { backPressed, load as load_HoldingDetails, shown as HoldingDetails_Shown };

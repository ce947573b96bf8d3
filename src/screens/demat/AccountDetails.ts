import { statementScreen } from './statementScreen';

const { load, shown, backPressed } = statementScreen('account');

export { backPressed, load as load_AccountDetails, shown as AccountDetails_Shown };

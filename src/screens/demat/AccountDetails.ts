import { statementScreen } from './statementScreen.ts';

const { load, shown, backPressed } = statementScreen('account');

export { backPressed, load as load_AccountDetails, shown as AccountDetails_Shown };

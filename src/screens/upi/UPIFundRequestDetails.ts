export { backPressed, showTabInFront as load_UPIFundRequestDetails, upitxnhis } from './historyScreen.ts';

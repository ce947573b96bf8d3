export { backPressed, showTabInFront as UPIFundRequestDetails_Shown, upitxnhis } from './historyScreen.ts';

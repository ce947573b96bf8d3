export { backPressed, showHistory as UPIFundRequestDetails_Shown, upitxnhis } from './historyScreen.ts';

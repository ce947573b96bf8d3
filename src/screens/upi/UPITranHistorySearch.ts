export { backPressed, showHistory as UPITranHistorySearch_Shown, upitxnhis } from './historyScreen.ts';

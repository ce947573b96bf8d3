export { backPressed, showTabInFront as UPITranHistorySearch_Shown, upitxnhis } from './historyScreen.ts';

export { backPressed, showTabInFront as UPITransferHistory_Shown, upitxnhis } from './historyScreen.ts';

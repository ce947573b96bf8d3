export { backPressed, showTabInFront as load_UPITransferHistory, upitxnhis } from './historyScreen.ts';

export { backPressed, showTabInFront as load_UPITranHistorySearch, upitxnhis } from './historyScreen.ts';

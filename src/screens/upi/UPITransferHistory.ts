export { backPressed, showHistory as UPITransferHistory_Shown, upitxnhis } from './historyScreen.ts';

import { menuScreen } from '../menus/shared/menuScreen.ts';

const { load, shown, open, backPressed } = menuScreen('ChequeBookServices');

export {
  backPressed,
  load as load_ChequeBookServices,
  open as onClickTxnMenu,
  shown as ChequeBookServices_Shown,
};

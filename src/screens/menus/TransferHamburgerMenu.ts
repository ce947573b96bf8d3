import { menuScreen } from './shared/menuScreen.ts';

const { load, shown, open, back, backPressed } = menuScreen('TransferHamburgerMenu');

export {
  back,
  backPressed,
  load as load_TransferHamburgerMenu,
  open as onClickTxnHamburgerMenu,
  shown as TransferHamburgerMenu_Shown,
};

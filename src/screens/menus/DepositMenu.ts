/*
 * Exports the deposit menu's handlers; the tap handler's name matches open in its definition.
 */
import { menuScreen } from './shared/menuScreen.ts';

const { load, shown, open, back, backPressed } = menuScreen('DepositMenu');

export {
  back,
  backPressed,
  load as load_DepositMenu,
  open as onClickTxnHamburgerMenu,
  shown as DepositMenu_Shown,
};

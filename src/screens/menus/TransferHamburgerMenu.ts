/*
 * Exports the transfer menu's handlers; the tap handler's name matches its definition.
 */
import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { menus } from './menu.ts';

const { load, open, backPressed } = menuScreen(menus.TransferHamburgerMenu);

export { backPressed, load as load_TransferHamburgerMenu, open as onClickTxnHamburgerMenu };

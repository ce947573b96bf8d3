/*
 * Exports the requests menu's handlers; onClickTxnMenu matches open there.
 */
import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { menus } from './menu.ts';

const { load, open, backPressed } = menuScreen(menus.Requests);

export { backPressed, load as load_Requests, open as onClickTxnMenu };

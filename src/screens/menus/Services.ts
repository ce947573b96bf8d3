/*
 * Exports the services menu's handlers; onClickTxnMenu matches open there.
 */
import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { menus } from './menu.ts';

const { load, open, backPressed } = menuScreen(menus.Services);

export { backPressed, load as load_Services, open as onClickTxnMenu };

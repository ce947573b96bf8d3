/*
 * Exports the investment menu's handlers, with taps handled by openItem.
 */
import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { menus } from './menu.ts';

const { load, open, backPressed } = menuScreen(menus.InvestMenu);

export { backPressed, load as load_InvestMenu, open as openItem };

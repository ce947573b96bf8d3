/*
 * Exports the rates menu's handlers, with taps handled by openItem.
 */
import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { menus } from './menu.ts';

const { load, open, backPressed } = menuScreen(menus.RatesMenu);

export { backPressed, load as load_RatesMenu, open as openItem };

/*
 * Exports the information menu's handlers, with taps handled by openItem.
 */
import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { menus } from './menu.ts';

const { load, open, backPressed } = menuScreen(menus.Info_Corner);

export { backPressed, load as load_Info_Corner, open as openItem };

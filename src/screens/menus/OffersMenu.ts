/*
 * Exports the offers menu's handlers, with taps handled by openItem.
 */
import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { menus } from './menu.ts';

const { load, open, backPressed } = menuScreen(menus.OffersMenu);

export { backPressed, load as load_OffersMenu, open as openItem };

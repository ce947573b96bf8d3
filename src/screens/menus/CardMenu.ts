/*
 * Exports the card menu's handlers, with taps handled by openItem.
 */
import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { menus } from './menu.ts';

const { load, open, backPressed } = menuScreen(menus.CardMenu);

export { backPressed, load as load_CardMenu, open as openItem };

/*
 * Exports the loan menu's handlers, with taps handled by openItem.
 */
import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { menus } from './menu.ts';

const { load, open, backPressed } = menuScreen(menus.ApplyNowMenu);

export { backPressed, load as load_ApplyNowMenu, open as openItem };

/*
 * Exports the utilities menu's handlers; listClick matches open there.
 */
import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { menus } from './menu.ts';

const { load, open, backPressed } = menuScreen(menus.Utilities);

export { backPressed, load as load_Utilities, open as listClick };

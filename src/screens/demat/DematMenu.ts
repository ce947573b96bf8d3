/*
 * Binds the shared menu logic to the demat menu.
 */
import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { menus } from './menu.ts';

const { load, open, backPressed } = menuScreen(menus.DematMenu);

export { backPressed, load as load_DematMenu, open as listClick };

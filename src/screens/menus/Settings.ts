/*
 * Exports the settings menu's handlers; SETFirstrowClicked matches open in its definition.
 */
import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { menus } from './menu.ts';

const { load, open, backPressed } = menuScreen(menus.Settings);

export { backPressed, load as load_Settings, open as SETFirstrowClicked };

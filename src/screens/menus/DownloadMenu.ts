/*
 * Exports the download menu's handlers, with taps handled by openItem.
 */
import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { menus } from './menu.ts';

const { load, open, backPressed } = menuScreen(menus.DownloadMenu);

export { backPressed, load as load_DownloadMenu, open as openItem };

import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { menus } from './menu.ts';

const { load, open, backPressed } = menuScreen(menus.MMIDMenu);

export { backPressed, load as load_MMIDMenu, open as TMrowClicked };

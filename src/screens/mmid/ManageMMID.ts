import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { menus } from './menu.ts';

const { load, open, backPressed } = menuScreen(menus.ManageMMID);

export { backPressed, load as load_ManageMMID, open as onClickManageMMIDMenu };

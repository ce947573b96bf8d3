import { menuScreen } from '../menus/shared/menuScreen.ts';

const { load, shown, open, backPressed } = menuScreen('MMIDMenu');

export { backPressed, load as load_MMIDMenu, open as TMrowClicked, shown as MMIDMenu_Shown };

import { menuScreen } from '../menus/shared/menuScreen.ts';

const { load, shown, open, backPressed } = menuScreen('ManageMMID');

export { backPressed, load as load_ManageMMID, open as onClickManageMMIDMenu, shown as ManageMMID_Shown };

import { menuScreen } from './shared/menuScreen.ts';

const { load, shown, open, backPressed } = menuScreen('Info_Corner');

export { backPressed, load as load_Info_Corner, open as openItem, shown as Info_Corner_Shown };

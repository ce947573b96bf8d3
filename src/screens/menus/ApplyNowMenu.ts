import { menuScreen } from './shared/menuScreen.ts';

const { load, shown, open, back, backPressed } = menuScreen('ApplyNowMenu');

export { back, backPressed, load as load_ApplyNowMenu, open as openItem, shown as ApplyNowMenu_Shown };

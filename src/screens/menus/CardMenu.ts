import { menuScreen } from './shared/menuScreen.ts';

const { load, shown, open, back, backPressed } = menuScreen('CardMenu');

export { back, backPressed, load as load_CardMenu, open as openItem, shown as CardMenu_Shown };

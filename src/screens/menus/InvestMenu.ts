import { menuScreen } from './shared/menuScreen.ts';

const { load, shown, open, back, backPressed } = menuScreen('InvestMenu');

export { back, backPressed, load as load_InvestMenu, open as openItem, shown as InvestMenu_Shown };

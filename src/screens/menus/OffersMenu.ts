import { menuScreen } from './shared/menuScreen.ts';

const { load, shown, open, back, backPressed } = menuScreen('OffersMenu');

export { back, backPressed, load as load_OffersMenu, open as openItem, shown as OffersMenu_Shown };

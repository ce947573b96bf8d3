import { menuScreen } from './shared/menuScreen.ts';

const { load, shown, open, back, backPressed } = menuScreen('DownloadMenu');

export { back, backPressed, load as load_DownloadMenu, open as openItem, shown as DownloadMenu_Shown };

import { menuScreen } from './shared/menuScreen.ts';

const { load, shown, open, back, backPressed } = menuScreen('Settings');

export { back, backPressed, load as load_Settings, open as SETFirstrowClicked, shown as Settings_Shown };

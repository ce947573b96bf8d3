import { menuScreen } from './shared/menuScreen.ts';

const { load, shown, open, back, backPressed } = menuScreen('Utilities');

export { back, backPressed, load as load_Utilities, open as listClick, shown as Utilities_Shown };

import { menuScreen } from './shared/menuScreen.ts';

const { load, shown, open, back, backPressed } = menuScreen('Requests');

export { back, backPressed, load as load_Requests, open as onClickTxnMenu, shown as Requests_Shown };

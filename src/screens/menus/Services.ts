import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { menus } from './menu.ts';

const { load, open, backPressed } = menuScreen(menus.Services);

export { backPressed, open as onClickTxnMenu };

export function load_Services(): void {
  load();
  // No partner's page is open any more, so the session may time out again.
  Qzr.Webviewtimeout = false;
}

import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { menus } from './menu.ts';

const { load, open, backPressed } = menuScreen(menus.DepositMenu);

export { backPressed, load as load_DepositMenu, open as onClickTxnHamburgerMenu };

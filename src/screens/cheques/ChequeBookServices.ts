/*
 * Makes the screen's handlers from the `ChequeBookServices` entry of the menus.
 */
import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { menus } from './menu.ts';

const { load, open, backPressed } = menuScreen(menus.ChequeBookServices);

/**
 * The menu's `open` setting refers to `onClickTxnMenu` by name.
 */
export { backPressed, load as load_ChequeBookServices, open as onClickTxnMenu };

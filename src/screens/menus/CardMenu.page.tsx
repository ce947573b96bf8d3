/*
 * Renders the card menu's page from its definition in menu.ts.
 */
import { MenuPage } from '../../kit/menu/MenuPage.tsx';
import { menus } from './menu.ts';

export default <MenuPage menu={menus.CardMenu} />;

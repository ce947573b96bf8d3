import { MenuPage } from '../menus/MenuPage';

export default <MenuPage id="MMIDMenu" />;

import { MenuPage } from '../menus/MenuPage.tsx';

export default <MenuPage id="ServiceRequests" />;

/*
 * Renders the transfer menu's page, looked up by its id.
 */
import { MenuPage } from './MenuPage.tsx';

export default <MenuPage id="TransferHamburgerMenu" />;

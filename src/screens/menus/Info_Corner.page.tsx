/*
 * Renders the information menu's page, looked up by its id.
 */
import { MenuPage } from './MenuPage';

export default <MenuPage id="Info_Corner" />;

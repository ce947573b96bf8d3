/*
 * Renders the loan menu's page, looked up by its id.
 */
import { MenuPage } from './MenuPage';

export default <MenuPage id="ApplyNowMenu" />;

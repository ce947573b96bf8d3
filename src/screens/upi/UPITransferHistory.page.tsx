/*
 * Renders the same HistoryPage, without settings of its own.
 */
import { HistoryPage } from './HistoryPage';

export default <HistoryPage />;

/*
 * Shows the shared HistoryPage as it is, with no props.
 */
import { HistoryPage } from './HistoryPage.tsx';

export default <HistoryPage />;

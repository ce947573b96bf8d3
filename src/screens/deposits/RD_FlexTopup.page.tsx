/*
 * Shows the shared top-up form under the title for a recurring deposit.
 */
import { TopUpScreen } from './shared/TopUpScreen.tsx';

export default <TopUpScreen title="Top up recurring deposit" />;

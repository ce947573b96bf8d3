/*
 * Shows the shared top-up form under the title for advance instalments.
 */
import { TopUpScreen } from './shared/TopUpScreen.tsx';

export default <TopUpScreen title="Pay instalments in advance" />;

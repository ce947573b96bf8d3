/*
 * Shows the shared closure form under the title for recurring deposits.
 */
import { ClosureScreen } from './shared/ClosureScreen';

export default <ClosureScreen title="Close recurring deposit" />;

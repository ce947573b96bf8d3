/*
 * Shows the shared proof layout under the title of the mutual funds.
 */
import { ProofScreen } from './ProofScreen.tsx';

export default <ProofScreen title="Mutual funds" />;

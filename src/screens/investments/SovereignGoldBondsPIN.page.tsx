/*
 * Shows the shared proof layout under the title of the gold bonds.
 */
import { ProofScreen } from './ProofScreen.tsx';

export default <ProofScreen title="Sovereign gold bonds" />;

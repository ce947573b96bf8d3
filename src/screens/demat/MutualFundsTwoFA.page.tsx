/*
 * Draws the shared proof screen with the title for mutual funds.
 */
import { ProofScreen } from './ProofScreen';

export default <ProofScreen title="Mutual funds" />;

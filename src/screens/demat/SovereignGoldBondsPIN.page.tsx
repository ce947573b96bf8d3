import { ProofScreen } from './ProofScreen';

export default <ProofScreen title="Sovereign gold bonds" />;

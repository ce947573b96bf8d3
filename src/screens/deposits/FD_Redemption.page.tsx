import { ClosureScreen } from './shared/ClosureScreen.tsx';

export default <ClosureScreen title="Close fixed deposit" />;

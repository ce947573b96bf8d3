import { ClosureScreen } from './shared/ClosureScreen';

export default <ClosureScreen title="Close term deposit" />;

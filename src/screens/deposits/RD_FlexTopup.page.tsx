import { TopUpScreen } from './shared/TopUpScreen';

export default <TopUpScreen title="Top up recurring deposit" />;

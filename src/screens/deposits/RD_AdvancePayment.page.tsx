import { TopUpScreen } from './shared/TopUpScreen';

export default <TopUpScreen title="Pay instalments ahead" />;

import { RechargePage } from './shared/RechargePage.tsx';

export default <RechargePage beforeLogin />;

import { RechargePage } from './RechargePage.tsx';

export default <RechargePage beforeLogin />;

import { RechargePage } from './RechargePage.tsx';

export default <RechargePage isBeforeLogin />;

import { RechargePage } from './RechargePage';

export default <RechargePage isBeforeLogin />;

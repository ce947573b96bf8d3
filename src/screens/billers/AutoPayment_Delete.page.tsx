import { ChangePage } from './shared/ChangePage';

export default <ChangePage title="Delete auto pay" />;

import { ChangePage } from './shared/ChangePage';

export default <ChangePage title="Delete autopay" />;

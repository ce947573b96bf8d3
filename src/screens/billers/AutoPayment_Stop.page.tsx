import { ChangePage } from './shared/ChangePage';

export default <ChangePage title="Stop autopay" />;

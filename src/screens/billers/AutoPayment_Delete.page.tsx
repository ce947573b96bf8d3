import { ChangePage } from './shared/ChangePage.tsx';

export default <ChangePage title="Delete autopay" automatic />;

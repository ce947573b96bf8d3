import { ChangePage } from './shared/ChangePage.tsx';

export default <ChangePage title="Stop autopay" automatic />;

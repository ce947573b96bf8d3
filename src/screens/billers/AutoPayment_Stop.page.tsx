/*
 * Shows the autopay billers, from which one can be stopped.
 */
import { ChangePage } from './shared/ChangePage.tsx';

export default <ChangePage title="Stop auto pay" automatic />;

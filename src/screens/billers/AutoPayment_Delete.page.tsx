/*
 * Shows the autopay billers, from which one can be deleted.
 */
import { ChangePage } from './shared/ChangePage.tsx';

export default <ChangePage title="Delete auto pay" automatic />;

import { fernlight, publish } from '../../../runtime/namespace.ts';
import { callArea } from '../../../shell/callArea.ts';

/** What the customer wants to see first in UPI. */
export type Wanted = 'scanner' | 'menu';

/** Opens UPI at the step that this customer and phone have reached. */
export const openUpi = (wanted?: Wanted): Promise<void> => callArea('upicommon.enter', wanted);

publish(fernlight.app.upicommon, { getsqliteSmsDtl: openUpi });

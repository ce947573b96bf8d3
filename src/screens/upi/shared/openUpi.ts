import { loadArea } from '../../../runtime/loader/scripts.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { busyWhile } from '../../../shell/busy.ts';
import { callArea } from '../../../shell/callArea.ts';

/** What the customer wants to see first in UPI. */
export type Wanted = 'scanner' | 'menu';

/** Loads what the UPI screens share, and opens UPI at the step that this customer and phone have reached. */
export async function openUpi(wanted?: Wanted): Promise<void> {
  await busyWhile(loadArea('upi'));
  await callArea('upicommon.enter', wanted);
}

publish(fernlight.app.upicommon, { getsqliteSmsDtl: openUpi });

import { askPhone } from '../../bridge/askPhone.ts';
import { isIOS } from '../device.ts';
import { onLeaving } from '../leaving.ts';

/** In decimal degrees. */
export interface Position {
  latitude: string | number;
  longitude: string | number;
}

/** Android looks for the phone's place until it is told to stop, also when nobody waits for it any more. */
function stopLooking(): void {
  void askPhone('stopUpdatingLocation', {});
}

/** What the phone says about where it is: nothing when it may not tell, no degrees when it doesn't know. */
export async function askPosition(): Promise<Partial<Position> | undefined> {
  onLeaving(stopLooking);
  const { ok, reply } = isIOS()
    ? await askPhone('getLocation', {})
    : await askPhone('startUpdatingLocation', { periodicity: 'none' });
  stopLooking();
  return ok ? reply : undefined;
}

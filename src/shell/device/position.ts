import { askPhone } from '../../bridge/askPhone.ts';
import { isIOS } from '../device.ts';

/** In decimal degrees. */
export interface Position {
  latitude: string | number;
  longitude: string | number;
}

/** What the phone says about where it is: nothing when it may not tell, no degrees when it doesn't know. */
export async function askPosition(): Promise<Partial<Position> | undefined> {
  const { ok, reply } = isIOS()
    ? await askPhone('getLocation', {})
    : await askPhone('startUpdatingLocation', { periodicity: 'none' });
  if (ok) return reply;
  await askPhone('stopUpdatingLocation', {});
  return undefined;
}

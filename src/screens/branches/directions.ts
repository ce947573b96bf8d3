import { directions } from '../../appconfig/bank/branches.ts';
import { askPhone } from '../../bridge/askPhone.ts';
import { isIOS } from '../../shell/device/device.ts';
import type { Position } from '../../shell/device/position.ts';
import { openWebAddress } from '../../shell/partners/webPages.ts';

/** Shows directions from the phone to a place, in the phone's own map app. */
export function getDir(from: Position, to: Position): void {
  const origin = `(${from.latitude}, ${from.longitude})`;
  const destination = `(${to.latitude}, ${to.longitude})`;
  const web = { api: '1', origin, destination, travelmode: 'driving' };
  const maps = {
    api: '1',
    saddr: `${from.latitude},${from.longitude}`,
    daddr: `${to.latitude}, ${to.longitude}`,
    travelmode: 'driving',
  };
  void openNativeBranchNavigator(
    `https://${directions.site}?${query(web)}`,
    `maps://${directions.site}?${query(maps)}`,
  );
}

/** Not every map app reads a plus sign as a space. */
const query = (values: Record<string, string>): string =>
  String(new URLSearchParams(values)).replace(/\+/g, '%20');

async function openNativeBranchNavigator(webLink: string, mapsLink: string): Promise<void> {
  if (isIOS()) {
    window.open(mapsLink);
    return;
  }
  const { ok } = await askPhone('nativeServiceExt', { action: 'googleMap', url: webLink });
  // Not every phone has a map app.
  if (!ok) openWebAddress(webLink);
}

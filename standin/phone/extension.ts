/*
 * Answers the app's calls for native extras, picked by the `action` in the request from one table
 * that joins the UPI and portal actions with those below. `service` hands the result, or what an
 * action throws, to the app's callbacks. Both exported members use this table, so an action works
 * through either.
 */
import { type Request, service } from './answer.ts';
import { saveToPhotos } from './files.ts';
import { openOutside, shareText } from './outside.ts';
import { portalActions } from './portal.ts';
import { deviceId, deviceType } from './settings.ts';
import { simPresence } from './sms.ts';
import { state } from './state.ts';
import { upiActions } from './upiLibrary.ts';

function installedApps({ list = [], listApplicationName = [], appList = [] }: Request) {
  const isInstalled = (id: string) => state.installedApps.includes(id);
  if (deviceType === 'IOS') {
    const status = appList.map((id: string) => [id, isInstalled(id) ? 'YES' : 'NO']);
    return { appInstalledStatus: Object.fromEntries(status) };
  }
  // Names belong to ids by position, so they are paired before the filter: ids a and b with names
  // A and B, only b installed, give just B with b.
  const apps = list.map((androidId: string, index: number) => ({
    appName: listApplicationName[index],
    androidId,
  }));
  return { arrayofApp: apps.filter(({ androidId }: { androidId: string }) => isInstalled(androidId)) };
}

/** Actions of the extension service whose answers the app reads. All others are simply done. */
const actions: Record<string, (request: Request) => unknown> = {
  ...upiActions,
  ...portalActions,
  SimAvailability: simPresence,
  GETDEVICEID: () => ({ deviceId }),
  GetIOSVersion: () => ({ IOSVersion: '17.2' }),
  GetIPhoneModel: () => ({ deviceName: 'iPhone15,2' }),
  checkAppInstalledStatus: installedApps,
  isVerifyAppEnabled: () => ({ isVerifyAppEnabled: true }),
  getWifiStatus: () => ({ WifiStatus: 'Secured' }),
  // The bank is not in maintenance, so its maintenance page doesn't answer.
  MAINTENANCEMODEURLSTATUS: () => ({ status: 'failure' }),
  native_shareText: shareText,
  saveFileToPhotos: saveToPhotos,
  UPI_INTENT_RESPONSE: ({ response }) => openOutside('Back in the other app', response),
  // `void` keeps the phone's whole state out of the reply; the app gets an empty object.
  AppProtect_SS_Enable: () => void Object.assign(state, { isShielded: true }),
  AppProtect_SS_Disable: () => void Object.assign(state, { isShielded: false }),
  googleMap: ({ url }) => openOutside('Maps', url),
};

const act = (request: Request) => actions[request.action]?.(request);

export const extensionService = { nativeServiceExt: service(act) };
export const upiMembers = { upiPayment: service(act) };

import { listSharingApps, reportWarning } from '../bank/login.ts';
import { askPhone } from '../bridge/askPhone.ts';
import { fernlight, publish } from '../runtime/namespace.ts';
import { store } from '../runtime/store.ts';
import { asList } from '../runtime/values.ts';
import { busyWhile } from './busy.ts';
import { callBank } from './callBank.ts';
import { isIOS } from './device.ts';
import { tell } from './question.ts';
import { openScreen } from './screens.ts';

interface SharingApp {
  name: string;
  id: string;
}

/**
 * After login: looks for apps through which somebody else could watch the screen. The bank names them, and the phone
 * says which are there. Returns false if the customer reads a warning first; its screen goes on with the login. The
 * login goes on even if this fails.
 */
export async function isUnwatched(): Promise<boolean> {
  const request = { userOption: '', userChosenAppList: '', userChosenAppAuditList: '' };
  const options = { background: true, anywhere: true };
  const reply = await callBank(listSharingApps, { RemoteShareApp: request }, options);
  if (reply?.status === 'success') {
    Qzr.RemoteShareApp = reply;
    return reply.IsExist === 'YES' || !(await warnOfSharingApps().catch(() => false));
  }
  Qzr.RemoteShareApp = reply?.remoteAppPermission ? { Permission: reply.remoteAppPermission } : {};
  return true;
}

/** Opens the warning if the phone has such apps. Returns whether it does. */
async function warnOfSharingApps(): Promise<boolean> {
  const found = await findSharingApps();
  if (!found) return false;
  if (found.length === 0) {
    if (Qzr.RemoteShareApp.userSelectedOption === 'Y') Qzr.RemoteShareApp.userOption = 'enable';
    return false;
  }
  const names = found.map(({ name }) => name);
  const ids = found.map(({ id }) => id);
  store('RemoteShareAppLists', names);
  store('RemoteShareAppBundleIdLists', ids);
  openScreen('RemoteShareAlert');
  return true;
}

/** Milliseconds that a login waits for the phone. */
const patience = 5000;

/** Undefined when the phone doesn't say. */
async function findSharingApps(): Promise<SharingApp[] | undefined> {
  const { AndriodBundleId, IOSBundleId, ApplicationName } = Qzr.RemoteShareApp;
  const action = 'checkAppInstalledStatus';
  if (isIOS()) {
    const { ok, reply } = await askPhone('nativeServiceExt', { action, appList: IOSBundleId }, { patience });
    if (!ok) return undefined;
    const names = asList<string>(ApplicationName);
    return asList<string>(IOSBundleId)
      .map((id, index) => ({ id, name: names[index] }))
      .filter(({ id }) => reply.appInstalledStatus[id] === 'YES');
  }
  const request = { action, list: AndriodBundleId, listApplicationName: ApplicationName };
  const { ok, reply } = await askPhone('nativeServiceExt', request, { patience });
  if (!ok) return undefined;
  return asList<{ appName: string; androidId: string }>(reply.arrayofApp).map(({ appName, androidId }) => ({
    name: appName,
    id: androidId,
  }));
}

/** Queries that have been answered in this run. */
const answered = { wifi: false, playProtect: false };

/** Lets the container look at the network before the login. Its answer changes nothing here. */
export async function getWifiStatus(): Promise<void> {
  if (answered.wifi) return;
  await askPhone('nativeServiceExt', { action: 'getWifiStatus' }, { anywhere: true });
  answered.wifi = true;
}

/** Warns if the platform's protection against harmful apps is off, and reports that the warning was read. */
async function isVerifyAppEnabled(): Promise<void> {
  if (answered.playProtect) return;
  const { ok, reply } = await askPhone('nativeServiceExt', { action: 'isVerifyAppEnabled' });
  answered.playProtect = true;
  if (!ok || reply.isVerifyAppEnabled) return;
  await tell('PLQ-INFORMATION', playProtectiveMessage);
  const request = { PlayProtectWifiConsentReq: { ServiceType: 'PLAYPROTECTCONSENT' } } as const;
  await busyWhile(callBank(reportWarning, request, { paint: true, background: true, anywhere: true }));
}

publish(fernlight.app.common, { getWifiStatus, isVerifyAppEnabled });

import { listSharingApps, reportWarning, type SharingApps } from '../../bank/login.ts';
import { askPhone } from '../../bridge/askPhone.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { asList } from '../../runtime/values.ts';
import { busyWhile } from '../busy.ts';
import { screenWith } from '../navigation/given.ts';
import { tell } from '../question.ts';
import { callBank } from '../requests/callBank.ts';
import { isIOS } from './device.ts';

/** Warns of the apps with these names. */
export const sharingWarning = screenWith<string[]>('RemoteShareAlert');

/**
 * After login: looks for apps through which somebody else could watch the screen. The bank names them, and the phone
 * says which are there. Returns false if the customer reads a warning first; its screen goes on with the login. The
 * login goes on even if this fails.
 */
export async function checkForWatchers(): Promise<boolean> {
  const request = { userOption: '', userChosenAppList: '', userChosenAppAuditList: '' };
  const options = { background: true, anywhere: true };
  const apps = await callBank(listSharingApps, { RemoteShareApp: request }, options);
  if (apps?.status !== 'success' || apps.IsExist === 'YES') return true;
  const names = await findSharingApps(apps).catch(() => []);
  if (names.length > 0) sharingWarning.open(names);
  return names.length === 0;
}

/** Milliseconds that a login waits for the phone. */
const patience = 5000;

/** The names of the apps that are on the phone. Returns an empty list if the phone doesn't say. */
async function findSharingApps(apps: SharingApps): Promise<string[]> {
  const { AndriodBundleId, IOSBundleId, ApplicationName } = apps;
  const action = 'checkAppInstalledStatus';
  if (isIOS()) {
    const { ok, reply } = await askPhone('nativeServiceExt', { action, appList: IOSBundleId }, { patience });
    if (!ok) return [];
    const ids = asList<string>(IOSBundleId);
    return asList<string>(ApplicationName).filter(
      (_, index) => reply.appInstalledStatus[ids[index]] === 'YES',
    );
  }
  const request = { action, list: AndriodBundleId, listApplicationName: ApplicationName };
  const { ok, reply } = await askPhone('nativeServiceExt', request, { patience });
  return ok ? asList<{ appName: string }>(reply.arrayofApp).map(({ appName }) => appName) : [];
}

/** Queries that have been answered in this run. */
const answered = { wifi: false, playProtect: false };

/** Lets the container look at the network before the login. Its answer changes nothing here. */
export async function getWifiStatus(): Promise<void> {
  if (answered.wifi) return;
  await askPhone('nativeServiceExt', { action: 'getWifiStatus' }, { anywhere: true, patience });
  answered.wifi = true;
}

/** Warns if the platform's protection against harmful apps is off, and reports that the warning was read. */
async function warnOfHarmfulApps(): Promise<void> {
  if (answered.playProtect) return;
  const { ok, reply } = await askPhone('nativeServiceExt', { action: 'isVerifyAppEnabled' }, { patience });
  answered.playProtect = true;
  if (!ok || reply.isVerifyAppEnabled) return;
  await tell('PLQ-INFORMATION', playProtectiveMessage);
  const request = { PlayProtectWifiConsentReq: { ServiceType: 'PLAYPROTECTCONSENT' } } as const;
  await busyWhile(callBank(reportWarning, request, { background: true, anywhere: true }));
}

publish(fernlight.app.common, { getWifiStatus, isVerifyAppEnabled: warnOfHarmfulApps });

import { askPhone } from '../../bridge/askPhone.ts';
import { fernlight, publish, publishGlobals } from '../../runtime/namespace.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';
import { logIntoPortalByPhone } from '../device/deviceFacts.ts';
import { outcomeRead } from '../requests/orders.ts';
import { isKnownToBank } from '../session/check.ts';
import { keepSessionAlive } from '../session/idleTimer.ts';

/*
 * The bank's shopping and travel portal is a partner's module that the container hosts beside the app. The app tells
 * it who is logged in. The module calls the functions at the end, by their names, when it needs a login. Its payments
 * are in `shoppingOrder.ts`.
 */
declare global {
  /** A page of the portal that opens after the login; empty when none waits. */
  var TAPZO_deepLink: string;
}
publishGlobals({ TAPZO_deepLink: '' });

/** Whatever the module does with this, the app goes on. */
export function tellModule(action: string, name: string, fields: object = {}): void {
  fernlight.plugin.nativeServiceExt({
    action,
    ...fields,
    successCallback: `fernlight.app.common.${name}Success`,
    failureCallback: `fernlight.app.common.${name}Failure`,
  });
}

/** Opens the portal, on a category or at its beginning. */
export function openShopping(category = ''): void {
  // The customer comes back to where the menu was.
  document.getElementById('LIT_QZR_BAZARO_li')?.classList.remove('current');
  document.getElementById('LIT_HOME_li')?.classList.add('current');
  tellModule('TAPZO_START', 'callNativeExtTAPZO', { category });
}

/** Once in a run, before anything else is asked of the module. */
export function startModule(): void {
  tellModule('TAPZO_INITWEBVIEW', 'initTAPZOWebview');
}

export function tellPortalOfLogin(IsParentAppLoggedIn: boolean): void {
  tellModule('TAPZO_SETPARENTAPPLOGINSTATUS', 'setParentAppLoggedIn', { IsParentAppLoggedIn });
}

/** A notification of the portal may have started the app. */
export async function readPortalNotification(): Promise<void> {
  const request = { action: 'TAPZO_LAUNCH_NOTIFYINIT', TAPZO_Action: 'R' };
  const { ok, reply } = await askPhone('nativeServiceExt', request, { anywhere: true });
  if (ok && reply.TAPZO_deepLink) globalThis.TAPZO_deepLink = reply.TAPZO_deepLink;
}

/** Opens the page that waits for a login. The module learns of the login first. Returns whether there was one. */
export function openPendingDeepLink(): boolean {
  if (!TAPZO_deepLink) return false;
  openDeepLinkSoon();
  void askPhone('nativeServiceExt', { action: 'TAPZO_LAUNCH_NOTIFYINIT', TAPZO_Action: 'S' });
  return true;
}

function openDeepLinkSoon(): void {
  const deepLink = TAPZO_deepLink;
  // It belongs to this customer: the next one must not find it.
  globalThis.TAPZO_deepLink = '';
  setTimeout(() => tellModule('TAPZO_INITOPENDEEPLINK', 'openDeepLink', { deepLink }), 100);
}

/** The module needs the customer logged in, perhaps for one of its pages. If necessary, the page waits for a login. */
async function onUserLoginRequestCallback(request?: { TAPZO_deepLink?: string }): Promise<void> {
  globalThis.TAPZO_deepLink = request?.TAPZO_deepLink ?? '';
  const isIn = isLoggedIn() && (await isKnownToBank()) !== false;
  tellPortalOfLogin(isIn);
  if (!isIn) return;
  await outcomeRead();
  openDeepLinkSoon();
}

/** The module logs the customer in by the phone's id. */
function onTapzoSDKLoginRequestCallback(): void {
  if (isLoggedIn()) void logIntoPortalByPhone();
  else tellPortalOfLogin(false);
}

publish(fernlight.app, {
  onTapzoSDKLoginRequestCallback,
  callNativeExtTAPZOEnq: onTapzoSDKLoginRequestCallback,
  onUserLoginRequestCallback,
  heartBeatCallback: () => keepSessionAlive(),
  callTapzoStartUpNativeExtEnq: openShopping,
  getTAPZONotificationInitProperty: readPortalNotification,
});
publish(fernlight.app.common, {
  initTAPZOWebview: startModule,
  setParentAppLoggedIn: tellPortalOfLogin,
});

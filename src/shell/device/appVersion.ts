import { bank } from '../../appconfig/bank.ts';
import { type AppDetails, checkVersion } from '../../bank/login.ts';
import type { ShownPromotions } from '../../bank/promotions.ts';
import { askPhone } from '../../bridge/askPhone.ts';
import { findFunction, guarded } from '../../runtime/hooks.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { revealApp } from '../../runtime/reveal.ts';
import { keepSwitches } from '../availability/switches.ts';
import { pageReactions } from '../navigation/reactions.ts';
import { returnTo } from '../navigation/screens.ts';
import { tell } from '../question.ts';
import { callBank } from '../requests/callBank.ts';
import { outcomeRead } from '../requests/orders.ts';
import { belongsTo } from '../session/owners.ts';
import { isIOS } from './device.ts';
import { findOwnCountry, getLocation, headerFacts, readIosFacts } from './deviceFacts.ts';
import { getWifiStatus } from './deviceSafety.ts';

/*
 * Once in a run, before anybody logs in, the app asks whether it is too old. The reply also brings the
 * settings that other modules read for the rest of the run.
 */

const attempts = 5;
const pause = 1000;

/** The globals that the reply sets, and their values if it leaves a field out. */
const settings = [
  {
    field: 'UnSecured_Wifi_Message',
    whenEmpty: 'You seem to be connected via unsecured WIFI network, please proceed with caution',
    name: 'unSecuredWifiMessage',
  },
  {
    field: 'Play_Protective_Message',
    whenEmpty: 'Malware Detection Google play protect settings is disabled. please proceed with caution',
    name: 'playProtectiveMessage',
  },
  { field: 'WhatsappBankingNumber', whenEmpty: bank.chatNumber, name: 'WhatsappBankingNumber' },
  { field: 'WhatsappBankingText', whenEmpty: 'Hi', name: 'WhatsappBankingText' },
  { field: 'OTP_EXP_MSG', whenEmpty: bank.otpValidity, name: 'OTPVALIDITY' },
  { field: 'InAppUpgradeFlag', whenEmpty: 'N', name: 'inAppUpgradeFlag' },
] as const;

/** The first screen may come back while the bank is still being asked. */
let isAsking = false;
belongsTo('customer', {
  // An answer that comes after the session is ignored.
  forget: () => {
    isAsking = false;
  },
});

/** Asks the bank about this version, until it has answered once. */
export async function checkAppVersion(): Promise<void> {
  if (isIOS()) {
    getLocation();
    // The first screen has forgotten them, and requests carry them.
    void readIosFacts();
  } else void getWifiStatus();
  if (isAppVersionCheckDone) Qzr.promotions.Isloaded = true;
  else if (!isAsking) {
    isAsking = true;
    await askUntilAnswered();
    isAsking = false;
  }
}

async function askUntilAnswered(): Promise<void> {
  for (let attempt = 1; attempt <= attempts; attempt += 1) {
    const details = await askAboutVersion();
    // The bank may have been asked again by then.
    if (isAppVersionCheckDone) return;
    if (details) {
      takeReply(details);
      return;
    }
    showWithoutPromotions();
    if (attempt < attempts) await new Promise((resolve) => setTimeout(resolve, pause));
  }
}

async function askAboutVersion(): Promise<AppDetails | undefined> {
  const { plugin } = fernlight;
  const request = {
    AppDetails: { version: plugin.getAppversion(), os: plugin.deviceType(), appId: plugin.appId() },
  };
  const reply = await callBank(checkVersion, request, { background: true, anywhere: true });
  return reply?.AppDetailsRes;
}

function takeReply(details: AppDetails): void {
  globalThis.isAppVersionCheckDone = true;
  globalThis.inAppUpgrade = { AppDetailsRes: details };
  guarded('settings of the bank', () => applySettings(details));
  guarded('promotions', () => takePromotions(details.PromotionImage));
  // The screens before the login no longer wait for it.
  if (Qzr.app.islaunched) void findOwnCountry();
  decideUpgrade(details);
}

function applySettings(details: AppDetails): void {
  for (const { field, whenEmpty, name } of settings) globalThis[name] = details[field] || whenEmpty;
  if (details.GoogleMapKey) {
    globalThis.GMAPKey = details.GoogleMapKey;
    headerFacts.country = '';
  }
  keepSwitches(details.BlockOutParam ?? []);
}

function showWithoutPromotions(): void {
  endPromotions();
  revealApp();
}

/** The login screen waits for that before it shows its own offers. */
function endPromotions(): void {
  Qzr.promotions.Isloaded = true;
  Qzr.promotions.loginpromotionCompleted = true;
  pageReactions().promotionsOver?.();
}

/** The first screen and the login screen show what the bank has to offer before anything else. */
function takePromotions(promotions?: ShownPromotions): void {
  const { scrid } = fernlight.data;
  if (promotions) Qzr.promotions.PromoResult = promotions;
  const first = promotions?.promo1Arry ?? [];
  if (first.length === 0 || !['SignUp', 'Login'].includes(scrid)) {
    endPromotions();
    return;
  }
  const isAtLogin = scrid === 'Login';
  Qzr.promotions.promo1Arry = first;
  Qzr.promotions.Isloaded = true;
  Qzr.promotions.loginpromotionCompleted = !isAtLogin;
  findFunction(isAtLogin ? 'common.loadSliderforLogin' : 'common.loadSlider')?.();
}

/** Whether the bank has withdrawn this version. Then only the page that leads to the new one opens. */
export function isWithdrawn(): boolean {
  const { status, result } = inAppUpgrade.AppDetailsRes ?? {};
  return status === 'success' && result === 'upgrade';
}

function decideUpgrade(details: AppDetails): void {
  const { util } = fernlight;
  if (isWithdrawn()) {
    Qzr.app.appstoreUrl = details.appstoreUrl;
    if (details.upgradeMsg) Qzr.app.appUpdateMsg = details.upgradeMsg;
    void outcomeRead().then(() => returnTo('InApp_Upgrade'));
  } else if (details.status === 'failure') {
    void tell('PLQ-ERROR-001', details.error);
  } else if (details.status !== 'success') {
    util.displayMessage('QZR-LOGIN-TECH');
  }
}

/** Where an app store can be: on the web, or in the phone's own store app. */
const isStoreAddress = /^(https|market|itms-apps|itms-appss):\/\//i;

/** Leads the customer to the new version: within the app if the platform can do that, otherwise in its store. */
export async function redirectAppToStore(): Promise<void> {
  const isWithin = !isIOS() && inAppUpgradeFlag === 'Y';
  if (isWithin) {
    const { ok } = await askPhone('nativeServiceExt', { action: 'CALL_INAPP_UPDATE', id: 'NATIVE' });
    // It can't if the app was installed in another way, or if the update hasn't reached everybody yet.
    if (ok) return;
  }
  const url = Qzr.app.appstoreUrl ?? '';
  if (!isStoreAddress.test(url)) {
    void tell('PLQ-INFORMATION', "You can find the new version in your phone's app store.");
    return;
  }
  // An app that has ended opens nothing, so it ends last, and only if the phone has a store.
  const { ok } = await askPhone('openUrl', { url }, { anywhere: true });
  // If the customer has only closed the platform's question, they find the app again.
  if (ok && !isIOS() && !isWithin) fernlight.plugin.closeApplication();
}

/** Asks the platform for its own rating dialog. Nothing depends on what the customer does there. */
export function inAppReview(): void {
  void askPhone('inAppReview', {});
}

publish(fernlight.app, { redirectAppToStore, inAppReview });

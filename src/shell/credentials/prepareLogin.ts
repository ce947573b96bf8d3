import { askPhone } from '../../bridge/askPhone.ts';
import type { SimCard } from '../../bridge/services.ts';
import { holdPage } from '../../runtime/loader/busy.ts';
import { fernlight, publish, publishGlobals } from '../../runtime/namespace.ts';
import type { ServerCallback } from '../../runtime/server/request.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { asList } from '../../runtime/values.ts';
import { endBusy } from '../busy.ts';
import type { Notice } from '../callBank.ts';
import { isIOS } from '../device.ts';
import { pageReactions } from '../openPage.ts';
import { tell } from '../question.ts';
import { needsSim } from '../users/userStore.ts';

declare global {
  /** The PIN of a login after which the phone saves a fingerprint or face. Empty at all other times. */
  var luserCredPass: string;
}

export const SUBSCRIPTIONMSG = {
  TECH_ERROR: 'Technical error occurred',
  SIM_PERMISSION_DENIED:
    'Phone and SMS permission is denied. Please enable the phone and SMS permission in app setting and then try again.',
};

/**
 * Every login comes through here. Users who were registered with the SIM of this phone show the bank which SIMs are
 * in it now, and the bank judges them.
 */
export async function prepareQZRLoginCall(
  userId: string,
  pin: string,
  callback: ServerCallback,
  biometric?: 'Y',
): Promise<void> {
  // The code that reads the bank's reply needs to know how the customer has logged in, not the PIN.
  store('VYLRELOGINPARAMS', [userId, '', callback, biometric]);
  store('ANDROIDSUBSCRIPTIONSIMDTLS', '');
  const release = holdPage();
  const obstacle = await readSims(userId);
  if (obstacle) {
    release();
    await stopLogin(obstacle);
    return;
  }
  // Several logins share one callback, and each has a hold of its own.
  const answered: ServerCallback = (...answer) => callback(...answer);
  Object.assign(answered, { unsent: callback.unsent, ended: release });
  fernlight.server.reLogin(userId, pin, answered, biometric);
}

/**
 * Keeps the phone's SIMs for the login's header, if the bank needs them. Returns the reason if the login can't go on.
 */
async function readSims(userId: string): Promise<Notice | undefined> {
  const settings = inAppUpgrade.AppDetailsRes;
  if (isIOS() || settings?.ANDROIDSUBSCRIPTIONIDCHECKFLAG === 'N') return undefined;
  const isNeeded = await needsSim(userId);
  if (isNeeded === undefined) return ['QZR-LOGIN-TECH'];
  if (!isNeeded) return undefined;

  const { reply } = await askPhone('getSubscriptionInfo', {});
  if (Array.isArray(reply) && reply.length > 0) {
    store('ANDROIDSUBSCRIPTIONSIMDTLS', reply);
    return undefined;
  }
  const reason = Array.isArray(reply) ? '' : reply.errorMessage;
  if (reason?.toLowerCase() === 'permissiondenied') {
    return ['PLQ-INFO-001', SUBSCRIPTIONMSG.SIM_PERMISSION_DENIED];
  }
  return ['PLQ-INFO-001', settings?.SIMNOTFOUNDALERT || SUBSCRIPTIONMSG.TECH_ERROR];
}

async function stopLogin(obstacle: Notice): Promise<void> {
  endBusy();
  store('VYLRELOGINPARAMS', []);
  // The next login may be by PIN.
  store('isVoiceBiometric', 'N');
  globalThis.luserCredPass = '';
  pageReactions().loginStopped?.();
  await tell(...obstacle);
}

/** The SIMs for a request's header. Only a login names them. */
export function getSubscriptionIdStr(header: { interfaceId?: string }): string {
  if (header.interfaceId !== 'fernlightReLoginRequest') return '';
  return asList<SimCard>(retrieve('ANDROIDSUBSCRIPTIONSIMDTLS'))
    .map(({ subscriptionId }) => subscriptionId)
    .join(',');
}

const common = { prepareQZRLoginCall, getSubscriptionIdStr };
publish(fernlight.app.common, common);
publishGlobals({ luserCredPass: '' });
type Published = typeof common;
declare module '../../runtime/namespace.ts' {
  interface Common extends Published {}
}

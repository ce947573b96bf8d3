import { loginToPortal } from '../../bank/shopping.ts';
import { askPhone } from '../../bridge/askPhone.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { endBusy, startBusy } from '../busy.ts';
import { isIOS } from '../device/device.ts';
import { tell } from '../question.ts';
import { callBank } from '../requests/callBank.ts';

/*
 * Customers of the bank needn't log in to its shopping portal: the bank vouches for them with a token, which goes to the
 * portal's module and is kept nowhere.
 */

/** Whether the customer waits for the module to let them in. */
let isWaiting = false;

function stopWaiting(): void {
  isWaiting = false;
  endBusy();
}

/** Customers who close the portal before that hear no more of it. */
function tapzoSDKExitCallback(): void {
  if (isWaiting) stopWaiting();
}

/** The module logs the customer in by the phone's ID. */
export async function logIntoPortal(deviceId: string): Promise<void> {
  const { mobNo, DailingCode } = Qzr.custDetails;
  // Without the country code.
  const mobileNumber = mobNo.slice(-10);
  const tapzoSlogin = {
    mobNo: mobileNumber,
    deviceId,
    devicetype: isIOS() ? 'IOS' : 'ANDROID',
  };
  const reply = await callBank(loginToPortal, { tapzoSlogin });
  if (!reply) return;
  isWaiting = true;
  startBusy();
  const { ok, reply: refusal } = await askPhone('nativeServiceExt', {
    action: 'TAPZO_VALIDATETOKEN',
    token: reply.token,
    mobileNumber,
    countryCode: DailingCode,
    requestCode: DailingCode,
  });
  if (!ok) await onNucleiAuthFailureCallback(refusal as { i?: string });
  else if (isIOS()) stopWaiting();
}

const failures: Record<string, string> = { 1: 'Token has got expired', 2: 'Request got timed out' };

/** The module doesn't let the customer in. */
async function onNucleiAuthFailureCallback(refusal?: { i?: string | number }): Promise<void> {
  stopWaiting();
  const text = failures[String(refusal?.i)];
  if (text) await tell('PLQ-ERROR-001', text);
}

publish(fernlight.app, {
  onNucleiAuthSuccessCallback: stopWaiting,
  onNucleiAuthFailureCallback,
  tapzoSDKExitCallback,
  getTapzoSeamlessLogin: logIntoPortal,
});

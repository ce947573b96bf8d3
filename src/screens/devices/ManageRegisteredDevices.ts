/*
 * Fetches activation codes for another phone, and lists and deregisters the phones in use. A code
 * is handed to one of two other screens together with the time it was asked for. The list is
 * fetched anew each time it is opened and again after a removal, through the same method, so the
 * rows come from the bank's latest reply. Failures decide between staying in the current view and
 * going back.
 */
import { type Device, listDevices, newActivationCode, removeDevice } from '../../bank/devices.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { orderAtOnce } from '../../kit/order/orderAtOnce.ts';
import { showSupportNumber } from '../../kit/supportNote/supportNote.ts';
import { defineViews } from '../../kit/views/views.ts';
import { writtenDay } from '../../runtime/formats/days.ts';
import { literal } from '../../runtime/messages.ts';
import { hide, showIf } from '../../runtime/page/visibility.ts';
import { reportTap } from '../../shell/analytics.ts';
import { voiceStatus } from '../../shell/credentials/voice.ts';
import type { ScreenWith } from '../../shell/navigation/given.ts';
import { nextOnWayBack } from '../../shell/navigation/way.ts';
import { ask, tellDone } from '../../shell/question.ts';
import { type Cause, callBank } from '../../shell/requests/callBank.ts';
import { returnToProfile } from '../../shell/users/profile.ts';
import { activationPin, activationQr, type ShownCode } from './shared/screens.ts';

/**
 * Back from the menu returns to the profile, while back from the list depends on where the
 * customer came from.
 */
const views = defineViews({ menu: { back: returnToProfile }, list: { back: leaveList } });

/** A customer who came straight from the dashboard returns there at once. */
function leaveList(): void {
  if (nextOnWayBack('ChangeDisplayName') === 'LandingPage') returnToProfile();
  else views.show('menu');
}

/** The profile has asked the bank whether the customer may activate more phones. */
export function load_ManageRegisteredDevices(): void {
  // Only an explicit N hides the codes. If the status isn't known yet, or has another value, they
  // stay visible.
  if (voiceStatus.known()?.SECONDARYDEVICEALLOW === 'N') hide('activationCodes');
}

export function ViewQRCodeClick(): Promise<void> {
  reportTap('registered_devices_qr');
  return showCode(activationQr, 'QRCodeGeneration');
}

export function viewpinClick(): Promise<void> {
  reportTap('registered_devices_pin');
  return showCode(activationPin, 'AlphaNumericGeneration');
}

/**
 * The type names the kind of code to the bank and also serves as the call's id. The reply is
 * copied and stamped with the present time, from which the code's screen works out what is left:
 * with an ActiveTime of 120, opening it again 30 seconds later shows 1:30.
 */
async function showCode(screen: ScreenWith<ShownCode>, type: string): Promise<void> {
  const reply = await callBank(newActivationCode, { AlphaNumericOrQRGenReq: { type } }, { callId: type });
  const code = reply?.AlphaNumericOrQRGenRes;
  // Without a code in the reply no screen opens, and the customer stays in the menu.
  if (code) screen.open({ ...code, askedAt: Date.now() });
}

export function ViewDeregisteredDeviceClick(): Promise<void> {
  reportTap('registered_devices');
  return showDevices();
}

/** If the list can't be loaded, the menu stays. A list that has just changed doesn't. */
const mayAskAgain = (cause: Cause): boolean =>
  cause === 'unavailable' || cause === 'refused' || (cause === 'unreachable' && views.front() === 'menu');

export type ShownDevice = ReturnType<typeof shownDevice>;

/**
 * An empty string is replaced as well as a missing value: a device with Make '' and Model 'X1' is
 * listed as "- X1".
 */
const shownDevice = ({ Make, Model, Device_Id, CreatedOn }: Device) => ({
  makeListElem: Make || '-',
  modelListElem: Model || '-',
  deviceIdListElem: Device_Id || '-',
  createOnListElem: CreatedOn || '-',
});

async function showDevices(): Promise<void> {
  const DeregisteredDevice = { actionType: 'init', make: '', modal: '', deviceId: '' } as const;
  // When the bank is unreachable, a call from the menu changes nothing, but the same failure after
  // a removal goes back from the outdated list.
  const afterFailure = (cause: Cause) => !mayAskAgain(cause) && views.back();
  const reply = await callBank(listDevices, { DeregisteredDevice }, { afterFailure });
  if (!reply) return;
  // A reply without data counts as an empty list, not as a failure.
  const devices = reply.data ?? [];
  fillList('devices', devices.map(shownDevice));
  // The row is the index in devices, and the list is filled in the same order. Sorting or
  // filtering only one of them would hide the button of the wrong phone.
  devices.forEach(({ Device_Id }, row) => {
    // Customers can't lock themselves out.
    showIf(Device_Id !== reply.userDeviceId, `deregister_${row}`);
  });
  views.show('list');
}

export async function DeleteDeregisteredDeviceClick(control: HTMLElement): Promise<void> {
  const device = recordOf<ShownDevice>(control);
  const { makeListElem: make, modelListElem: modal, deviceIdListElem: deviceId } = device;
  const since = writtenDay(device.createOnListElem);
  const question = `Do you want to deregister ${make} : ${modal} device which is registered on ${since}`;
  const labels = { yes: literal('LIT_PROCEED'), no: literal('LIT_CANCEL') };
  // Nothing has been sent yet at this point, so declining leaves the device and the list as they
  // are.
  if (!(await ask(question, labels))) return;
  const DeregisteredDevice = { actionType: 'deregister', make, modal, deviceId } as const;
  const removed = await orderAtOnce(
    removeDevice,
    { DeregisteredDevice },
    {
      kind: 'change',
      seenIn: ['your registered devices', 'ManageRegisteredDevices'],
      afterFailure: views.back,
    },
  );
  // On failure the order has already gone back from the list, so there is neither a message of
  // success nor a new fetch.
  if (!removed) return;
  await tellDone(removed.reply.SuccessMessage, 'The device has been deregistered.');
  await showDevices();
}

export const backPressed = views.back;

export { showSupportNumber as ManageRegisteredDevices_Shown };

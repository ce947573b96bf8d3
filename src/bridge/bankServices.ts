import { findFunction } from '../runtime/hooks.ts';
import { fernlight, publish } from '../runtime/namespace.ts';
import { isNull } from '../runtime/values.ts';
import { type Fields, passes, validators } from './checks.ts';
import { callContainer } from './container.ts';

/** Has the bank send a mail, or opens the phone's mail app with it. */
function mail(request: Fields): void {
  if (!passes(request, validators.validatemail)) return;
  const { internal, interfaceID, recipientMailId, subject, ccIdList, body } = request;
  if (isNull(internal)) {
    fernlight.util.displayMessage('VYL-CNT-082');
    return;
  }
  const isInternal = String(internal).toUpperCase();
  if (isInternal === 'N') callContainer('launchEmail', [JSON.stringify(request)]);
  if (isInternal !== 'Y') return;
  const message = { fernlightMailRequest: { emailid: recipientMailId, subject, CC: ccIdList, body } };
  fernlight.server.callServer(
    isNull(interfaceID) ? 'fernlightMailRequest' : interfaceID,
    '',
    'N',
    JSON.stringify(message),
    'N',
    '',
    false,
    (_callId, _interfaceId, status) => mailcallback(request, status),
  );
}

function mailcallback({ id, successCallback, failureCallback }: Fields, status: string): void {
  if (status === 'success') executeCallback(successCallback, [{ successMessage: 'Mail Sent', id }]);
  else executeCallback(failureCallback, [{ errorCode: '', errorDescription: 'Unable to send mail', id }]);
}

/** Names of the functions that wait for the last question about the device. */
let pendingStatus: Fields = {};

/** Asks the bank whether the app may run on this device. */
function deviceStatus(request: Fields): void {
  pendingStatus = request;
  const { appId, getUUID } = fernlight.plugin;
  fernlight.server.callServer(
    'deviceStatus_Req',
    'deviceStatus_Res',
    'N',
    JSON.stringify({ deviceStatusRequest: { appId: appId(), deviceId: getUUID() } }),
    'N',
    'checkDevice',
    true,
    checkDevice,
  );
}

function checkDevice(
  _callId: string,
  _interfaceId: string,
  status: string,
  _errors: unknown,
  body: Fields,
): void {
  const { successCallback, failureCallback } = pendingStatus;
  if (status === 'success') executeCallback(successCallback, [body.findDeviceStatus_Res.activeStatus]);
  else executeCallback(failureCallback, ['']);
}

/** Calls a published function by its dotted name. */
function executeCallback(name: string, values: unknown[]): void {
  findFunction(name ?? '')?.(...values);
}

const app = { checkDevice };
const plugin = { mail, deviceStatus, executeCallback };
publish(fernlight.app, app);
publish(fernlight.plugin, plugin);
type PublishedPlugin = typeof plugin;
declare module '../runtime/namespace.ts' {
  interface Plugin extends PublishedPlugin {}
}

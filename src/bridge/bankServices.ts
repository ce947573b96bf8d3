import { findFunction } from '../runtime/hooks.ts';
import { fernlight, loader, publish } from '../runtime/namespace.ts';
import { sendRequest } from '../runtime/server/send.ts';
import { isNull } from '../runtime/values.ts';
import { type Fields, passes, validators } from './checks.ts';
import { callContainer } from './container.ts';

/** Has the bank send a mail, or opens the phone's mail app with it. */
function mail(request: Fields): void {
  if (!passes(request, validators.validatemail)) return;
  const { internal, interfaceID, recipientMailId, subject, ccIdList, body } = request;
  const { id, successCallback, failureCallback } = request;
  if (isNull(internal)) {
    fernlight.util.displayMessage('VYL-CNT-082');
    return;
  }
  const isInternal = String(internal).toUpperCase();
  if (isInternal === 'N') callContainer('launchEmail', [JSON.stringify(request)]);
  if (isInternal !== 'Y') return;
  loader.startLoader();
  sendRequest({
    name: isNull(interfaceID) ? 'fernlightMailRequest' : interfaceID,
    body: { fernlightMailRequest: { emailid: recipientMailId, subject, CC: ccIdList, body } },
    reply: '',
    callId: 'SERVERCALL',
    keepRequestKey: true,
    answered: ({ status }) => {
      if (status === 'success') executeCallback(successCallback, [{ successMessage: 'Mail Sent', id }]);
      else executeCallback(failureCallback, [{ errorCode: '', errorDescription: 'Unable to send mail', id }]);
    },
  });
}

/** Asks the bank whether the app may run on this device. */
function deviceStatus({ successCallback, failureCallback }: Fields): void {
  const { appId, getUUID } = fernlight.plugin;
  loader.startLoader();
  sendRequest({
    name: 'deviceStatus_Req',
    callId: 'checkDevice',
    body: { deviceStatusRequest: { appId: appId(), deviceId: getUUID() } },
    answered: ({ status, body }) => {
      if (status === 'success') executeCallback(successCallback, [body.findDeviceStatus_Res.activeStatus]);
      else executeCallback(failureCallback, ['']);
    },
  });
}

/** Calls a published function by its dotted name. */
function executeCallback(name: string, values: unknown[]): void {
  findFunction(name ?? '')?.(...values);
}

const plugin = { mail, deviceStatus, executeCallback };
publish(fernlight.plugin, plugin);
type Published = typeof plugin;
declare module '../runtime/namespace.ts' {
  interface Plugin extends Published {}
}

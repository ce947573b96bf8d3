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

/** Calls a published function by its dotted name. */
function executeCallback(name: string, values: unknown[]): void {
  findFunction(name ?? '')?.(...values);
}

const plugin = { mail, executeCallback };
publish(fernlight.plugin, plugin);
declare module '../runtime/namespace.ts' {
  interface Plugin extends Published<typeof plugin> {}
}

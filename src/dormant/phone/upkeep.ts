import type { Fields } from '../../bridge/checks.ts';
import { callContainer } from '../../bridge/container.ts';
import { fernlight, loader, publish } from '../../runtime/namespace.ts';
import { sendRequest } from '../../runtime/server/send.ts';
import { store } from '../../runtime/store.ts';

function runTimeDebug(text: string): void {
  fernlight.plugin.log({ errorType: 'W', errorSeverity: '1', errorMessage: text, errorSource: 'debug' });
}

/** Switches the sending of the debug log on or off. */
function remoteDebug(request: Fields): void {
  store('FERNLIGHTSENDLOG', request.debug);
  callContainer('setRemoteDebug', [JSON.stringify(request)]);
}

/** Opens a connection ahead of the first request. */
async function loadSSL(url: string): Promise<void> {
  try {
    const signal = AbortSignal.timeout(10_000);
    const { ok, type } = await fetch(url, { cache: 'no-store', mode: 'no-cors', signal });
    // The app can't read the answer of another address, but it is an answer.
    if (!ok && type !== 'opaque') throw new Error(url);
  } catch {
    window.alert('Server not available.');
  }
}

/** Asks the bank whether the app may run on this device. */
function deviceStatus({ successCallback, failureCallback }: Fields): void {
  const { appId, executeCallback, getUUID } = fernlight.plugin;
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

/** Removes what the app keeps on this phone. */
function wipeOut(request: Fields): void {
  // biome-ignore lint/style/noRestrictedGlobals: this only empties it
  localStorage.clear();
  callContainer('wipeOut', [JSON.stringify(request)]);
}

publish(fernlight.plugin, { runTimeDebug, remoteDebug, loadSSL, deviceStatus, wipeOut });

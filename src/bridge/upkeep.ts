import { fernlight, publish } from '../runtime/namespace.ts';
import { store } from '../runtime/store.ts';
import type { Fields } from './checks.ts';
import { callContainer } from './container.ts';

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

/** Removes what the app keeps on this phone. */
function wipeOut(request: Fields): void {
  localStorage.clear();
  callContainer('wipeOut', [JSON.stringify(request)]);
}

publish(fernlight.plugin, { runTimeDebug, remoteDebug, loadSSL, wipeOut });

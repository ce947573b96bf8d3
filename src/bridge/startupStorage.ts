import { fernlight, publish } from '../runtime/namespace.ts';
import { settingsFile } from '../runtime/start.ts';
import { showStartFailure } from '../runtime/startFailure.ts';
import { emptyStore, storeForRun, storeNamed } from '../runtime/store.ts';
import { askContainer } from './container.ts';

/**
 * First step of the start, and again after a logout: fills the store, then loads the definitions. Reads the file of
 * settings, unless its `text` has been read already.
 */
function initializeStorage(text: string | false | undefined = fernlight.util.getFile(settingsFile)): void {
  const settings = readSettings(text);
  if (!settings) {
    showStartFailure(() => initializeStorage());
    return;
  }
  for (const [key, value] of Object.entries(settings)) storeNamed(key, value);

  const language = fernlight.plugin.language();
  askContainer('initLocalStorage');
  askContainer('setDisplayInfo');
  storeForRun('LANGUAGE', language);
  const device = fernlight.plugin.deviceType();
  storeForRun('PLUGIN.DEVICETYPE', device);
  // The bank knows the two systems by these names.
  storeForRun('PLUGIN.OS', device === 'IOS' ? 'iOS' : device);
  storeForRun('FERNLIGHTSENDLOG', askContainer('getSettingsValue', 'FERNLIGHTSENDLOG'));
  storeForRun('AUDITLOGREQUIRED', askContainer('getSettingsValue', 'AUDITLOGREQUIRED'));
  storeForRun('OTPFLAG', askContainer('getOtpflag'));
  storeForRun('THEME', fernlight.plugin.getCurrentTheme());
  fernlight.data.devicetype = device;
  restoreScreenMap(askContainer('getScreenMap'));
  fernlight.data.loadProjectDetails();
}

/** The app's settings. Empty if the file is missing, undefined if it can't be read. */
function readSettings(text: string | false | undefined): Record<string, unknown> | undefined {
  if (text === false) return {};
  try {
    return JSON.parse(text ?? '').Settings ?? {};
  } catch {
    return undefined;
  }
}

/** Layout pairs that the container kept from an earlier start: "key:value%key:value%". */
function restoreScreenMap(map: string): void {
  if (!map) {
    askContainer('lockRotationByDefault');
    return;
  }
  for (const pair of map.split('%').slice(0, -1)) {
    const [key, value] = pair.split(':');
    storeNamed(key, value);
  }
}

/** Clears everything that the session has left, and restarts the app. */
function clearStorage(): void {
  // biome-ignore lint/style/noRestrictedGlobals: this only empties it
  localStorage.clear();
  emptyStore();
  initializeStorage();
}

const plugin = { initializeStorage, clearStorage };
publish(fernlight.plugin, plugin);
declare module '../runtime/namespace.ts' {
  interface Plugin extends Published<typeof plugin> {}
}

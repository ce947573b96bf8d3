import { fernlight, publish } from '../runtime/namespace.ts';
import { storeForRun } from '../runtime/store.ts';
import { askContainer } from './container.ts';

function setSetting(key: string, value: string): void {
  askContainer('setSetting', key, value);
}

/** Hands the settings that the customer edited on the current screen to the container. */
function saveSettings(): void {
  const { Settings } = fernlight.data.buildScreen();
  askContainer('setSettingsValue', JSON.stringify(Settings));
}

/** Paints the container's current settings into the screen. */
function loadSettings(): void {
  const file = fernlight.util.getFile('appconfig/Settingsdata.json');
  const { Settings } = JSON.parse(file || '{}');
  const current = askContainer('getAllSettingsValue', JSON.stringify(Settings));
  fernlight.server.storeResponse(JSON.parse(current));
  fernlight.server.loadResponse('');
}

/** The container keeps the layout of each screen and gives it back at the next start. */
function setScreenMapping(layouts: Record<string, string>): void {
  askContainer('setScreenMapping', JSON.stringify(layouts));
}

function serverUrl(url: string): void {
  storeForRun('FERNLIGHTSERVERURL', url);
  askContainer('setServerURL', url);
}

function setOrientation(mode: string): void {
  askContainer('setOrientation', mode);
}

/** Called by the container at launch. */
function setDeviceOrientation(orientation: string): void {
  fernlight.data.orientation = orientation;
}

const plugin = {
  setSetting,
  saveSettings,
  loadSettings,
  setScreenMapping,
  serverUrl,
  setOrientation,
  setDeviceOrientation,
};
publish(fernlight.plugin, plugin);
type Published = typeof plugin;
declare module '../runtime/namespace.ts' {
  interface Plugin extends Published {}
}

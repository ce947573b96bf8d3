import { askContainer } from '../../bridge/container.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { storeForRun } from '../../runtime/store.ts';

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

function serverUrl(url: string): void {
  storeForRun('FERNLIGHTSERVERURL', url);
  askContainer('setServerURL', url);
}

function setOrientation(mode: string): void {
  askContainer('setOrientation', mode);
}

publish(fernlight.plugin, { setSetting, saveSettings, loadSettings, serverUrl, setOrientation });

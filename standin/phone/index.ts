/**
 * Stands in for the phone's native container when the app runs in a browser on a desk. Members that
 * answer at once are here or in `facts`; the others answer after the call has returned.
 */
import { containerSettings, deviceId, deviceType } from './settings';

let screenMap = '';

const container = {
  getSettingsValue: (key: string) => containerSettings[key] ?? '',
  setSetting: (key: string, value: string) => {
    containerSettings[key] = value;
  },
  initLocalStorage: () => {},
  setDisplayInfo: () => {},
  getOtpflag: () => '',
  // The facts that no shipped file can hold reach the app with the screen map.
  getScreenMap: () =>
    `PLUGIN.DEVICEID:${deviceId}%PLUGIN.HASHKEY1:${deviceId}-1%PLUGIN.HASHKEY2:${deviceId}-2%${screenMap}`,
  setScreenMapping: (mapping: string) => {
    screenMap = Object.entries(JSON.parse(mapping))
      .map(([key, layout]) => `${key}:${layout}%`)
      .join('');
  },
  lockRotationByDefault: () => {},
  getPPI: () => '160',
  getScreenSize: () => `${window.innerWidth}X${window.innerHeight}`,
  getDeviceType: () => deviceType,
  getAppVersion: () => '1.0.0',
  getBuildversion: () => '14',
  loadFirstPage: () => {
    setTimeout(() => {
      window.fernlight.plugin.setDeviceOrientation('portrait');
      window.fernlight.util.launchScreen('SignUp', 0);
    });
  },
};

declare global {
  interface Window {
    // biome-ignore lint/suspicious/noExplicitAny: the container knows the app only by names.
    fernlight: any;
  }
}

Object.assign(window, { Android: container, NSService: { nativeServiceExt: () => {} } });

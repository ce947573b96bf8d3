import { unseal } from '../sealed.ts';
import { answers, service } from './answer.ts';
import { containerSettings, deviceId, deviceType } from './settings.ts';
import { state } from './state.ts';

/** As text: to take it apart would be the container's work, and here it would hold up the start. */
let screenMap = '{}';
const facts = {
  'PLUGIN.DEVICEID': deviceId,
  'PLUGIN.HASHKEY1': `${deviceId}-1`,
  'PLUGIN.HASHKEY2': `${deviceId}-2`,
};

/** Settings and facts, which the phone answers at once, and what it says about itself later. */
export const deviceMembers = {
  getSettingsValue: (key: string) => containerSettings[key] ?? '',
  setSetting: (key: string, value: string) => {
    containerSettings[key] = value;
  },
  setSettingsValue: (settings: string) => {
    Object.assign(containerSettings, JSON.parse(settings));
  },
  getAllSettingsValue: () => JSON.stringify({ Settings: containerSettings }),
  initLocalStorage: () => {},
  setDisplayInfo: () => {},
  getOtpflag: () => '',
  // The facts that no shipped file can hold reach the app with the screen map.
  getScreenMap: () =>
    Object.entries({ ...facts, ...JSON.parse(screenMap) })
      .map(([key, value]) => `${key}:${value}%`)
      .join(''),
  setScreenMapping: (mapping: string) => {
    screenMap = mapping;
  },
  lockRotationByDefault: () => {},
  getPPI: () => '160',
  getScreenSize: () => `${window.innerWidth}X${window.innerHeight}`,
  getDeviceType: () => deviceType,
  getUUID: () => deviceId,
  getServerToken: () => deviceId,
  getAppVersion: () => '1.0.0',
  getBuildversion: () => '14',

  getDeviceInformation: answers<'device'>(() => ({
    osVersion: deviceType === 'IOS' ? '17.2' : '14',
    connectionType: state.flightMode ? 'No-Connection' : state.connection,
  })),
  getIP: answers<'getIP'>(() => ({ ip: '192.0.2.10' })),
  biometricAvailability: answers<'biometricAvailability'>(() => ({ biometricStatus: state.biometrics })),
  storeCredentialSecurely: service(() => {
    if (state.leavesPrompt) throw new Error('Authentication Cancelled!');
    if (!state.recognised) throw new Error('Authentication Failed!');
  }),
  decryptData: answers<'decryptData'>(({ key, stringToDecrypt }) => ({
    decryptedString: unseal(stringToDecrypt, key),
  })),
  fetchContact: answers<'fetchContact'>(() => {
    const [picked] = state.contacts;
    if (!picked) throw new Error('Operation Cancelled.');
    const { displayName, phoneMobile, phoneWork, phoneHome } = picked;
    return { name: displayName, phoneno: [phoneMobile, phoneWork, phoneHome].filter(Boolean) };
  }),
  contactSearchOperation: answers<'contactSearch'>(() => ({ contacts: state.contacts })),
};

import { fernlight, publish } from '../runtime/namespace.ts';
import { isNamed } from './checks.ts';
import { askContainer } from './container.ts';

/** Services that take plain texts, or nothing. Their outcome arrives at an entry point, if at all. */
const tells =
  <Texts extends string[] = []>(member: string) =>
  (...texts: Texts): void => {
    askContainer(member, ...texts);
  };

const tellsAppName = (member: string) => (appName: string) => {
  if (isNamed(appName)) askContainer(member, appName);
};

/** The splash screen covers the app until the first screen says that it is ready. */
function letSplashGo(): void {
  if (globalThis.hideSplash) askContainer('hideSplash');
}

const plugin = {
  hideSplash: letSplashGo,
  showSplash: tells('showSplash'),
  closeApplication: tells('closeApplication'),
  closeWebview: tells('closeWebview'),
  launchApp: tellsAppName('loadPage'),
  subappDelete: tellsAppName('deleteSubApp'),
  registerFernlightNotificationRegId: tells('registerFernlightNotificationRegId'),
  startSMSListener: tells('startSMSReceiveListener'),
  stopSMSListener: tells('stopSMSListener'),
  startSMSListenerforClassType: tells('startSMSListenerforClassType'),
  stopSMSListenerforClassType: tells('stopSMSListenerforClassType'),
  call: tells<[number: string]>('makePhoneCall'),
  startCallListener: tells('enableListener'),
  testConnection: tells('testConnection'),
  videoRecording: tells<[fileName: string]>('recordVideo'),
  captureNotes: tells<[refNo: string]>('startNotePad'),
  scheduleCalendarEvent: tells<[event: string, description: string, time: string]>('startCalendar'),
  reloadAugReality: (Places: unknown): void => {
    askContainer('reloadAugReality', JSON.stringify({ Places }));
  },
  hashSHA256: (text: string, salt: string): string => askContainer('hashSHA256', text, salt),
  // The busy indicator of the screens does this.
  setCursorBusy: (): void => {},
  setCursorNormal: (): void => {},
};
publish(fernlight.plugin, plugin);
declare module '../runtime/namespace.ts' {
  interface Plugin extends Published<typeof plugin> {}
}

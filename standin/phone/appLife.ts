import { callApp, later, listener, type Request, service } from './answer';
import { showNotification } from './notification';
import { simPresence } from './sms';
import { state } from './state';

let idleTimer: Request | undefined;

/** The app has been left alone for the reminder time, or for the whole idle time. */
export function fireIdleTimer(elapsed: 'reminder' | 'idle' = 'idle'): void {
  const message = elapsed === 'idle' ? 'Timer Exceeded' : 'Reminder Timer Exceeds';
  callApp(idleTimer?.successCallback, { message });
}

/** The phone's back key. */
export function pressBack(): void {
  callApp('backPressed');
}

function openOutside({ url }: Request): void {
  state.opened.push(url);
  showNotification('Browser', url);
}

/** What the container does for the actions of its extension service that screens wait for. */
const actions: Record<string, (request: Request) => unknown> = {
  SimAvailability: simPresence,
};

export const appMembers = {
  loadFirstPage: () =>
    later(() => {
      callApp('fernlight.plugin.setDeviceOrientation', 'portrait');
      callApp('fernlight.util.launchScreen', 'SignUp', 0);
    }),
  hideSplash: () => {
    state.splash = false;
  },
  showSplash: () => {
    state.splash = true;
  },
  appIdleTimeout: listener((request) => {
    idleTimer = request;
  }),
  stopIdleTimeout: service(() => {
    idleTimer = undefined;
  }),
  closeWebview: () => {},
  openBrowser: service(openOutside),
  overrideEventsDefault: service(() => {}),
};

export const extensionService = {
  nativeServiceExt: service((request) => actions[request.action]?.(request)),
};

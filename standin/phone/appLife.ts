import { callApp, later, listener, listenerEnd, type Request, service } from './answer.ts';
import { showNotification } from './notification.ts';
import { deviceType } from './settings.ts';
import { state } from './state.ts';
import { isWebViewOpen, pressBackOnWebView } from './webView.ts';

let idleTimer: Request | undefined;
/** An Android phone begins a new count only after the end of the last one. */
let countsOn = false;
let switchListener: Request | undefined;
/** Whether the app hears of the back key. */
let isBackHeard = true;

/** The app has been left alone for the reminder time, or for the whole idle time. */
export function fireIdleTimer(elapsed: 'reminder' | 'idle' = 'idle'): void {
  const message = elapsed === 'idle' || countsOn ? 'Timer Exceeded' : 'Reminder Timer Exceeds';
  callApp(idleTimer?.successCallback, { message });
}

/** The phone's back key. */
export function pressBack(): void {
  if (isWebViewOpen()) pressBackOnWebView();
  else if (isBackHeard) callApp('backPressed');
  else appMembers.closeApplication();
}

/** The customer switches to another app. An iPhone tells only the app's listener. */
export function leaveApp(): void {
  if (switchListener) callApp(switchListener.successCallback, { message: 'Application entered background' });
  else callApp('applicationPaused');
}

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
    countsOn = idleTimer !== undefined && deviceType !== 'IOS';
    idleTimer = request;
  }),
  stopIdleTimeout: listenerEnd(() => {
    idleTimer = undefined;
  }),
  startAppSwitchListener: listener((request) => {
    switchListener = request;
  }),
  stopAppSwitchListener: listenerEnd(() => {
    switchListener = undefined;
  }),
  overrideEventsDefault: service(({ allEvents, backButtonEvent }) => {
    const wanted = backButtonEvent || allEvents;
    if (wanted) isBackHeard = wanted === 'on';
  }),
  inAppReviewAndRating: service(() => {}),
  closeApplication: () => showNotification('Phone', 'The app has closed. Reload the page to open it again.'),
};

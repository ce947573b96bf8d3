/**
 * Stands in for the phone's native container when the app runs in a browser on a desk. `phone` on the page
 * is for the hand that holds the phone: a person at the console, the panel beside the app, or a test.
 */
import { callApp, service } from './answer';
import { appMembers, fireIdleTimer, leaveApp, pressBack } from './appLife';
import { databaseMembers } from './database';
import { deviceMembers } from './device';
import { extensionService, upiMembers } from './extension';
import { fileMembers } from './files';
import { mapMembers } from './maps';
import { openIntent, outsideMembers, push } from './outside';
import { pictureMembers, showCode } from './pictures';
import { orderFromPortal } from './portal';
import { serverMembers } from './server';
import { receiveSms, smsMembers } from './sms';
import { soundMembers } from './sound';
import { state } from './state';
import { leaveWebView, reportFromWebView, webViewMembers } from './webView';
import { whereaboutsMembers } from './whereabouts';

const members: Record<string, unknown> = {
  ...deviceMembers,
  ...databaseMembers,
  ...fileMembers,
  ...pictureMembers,
  ...whereaboutsMembers,
  ...mapMembers,
  ...soundMembers,
  ...smsMembers,
  ...serverMembers,
  ...outsideMembers,
  ...webViewMembers,
  ...upiMembers,
  ...appMembers,
};

const container = new Proxy(members, {
  get: (known, name: string) =>
    known[name] ??
    service(() => {
      throw new Error(`This phone has no ${name}`);
    }),
});

const phone = Object.assign(state, {
  receiveSms,
  push,
  openIntent,
  showCode,
  pressBack,
  leaveApp,
  leaveWebView,
  reportFromWebView,
  orderFromPortal,
  fireIdleTimer,
  /** What a partner's module or anything else in the container calls by name. */
  callApp,
});
export type Phone = typeof phone;

// A wide window shows the phone on a desk, with a panel beside it.
if (window.top === window && window.innerWidth >= 760) {
  location.replace(`/standin/desk.html${location.search}`);
}

Object.assign(window, { Android: container, NSService: extensionService, phone });

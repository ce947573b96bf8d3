/**
 * Stands in for the phone's native container when the app runs in a browser on a desk. `phone` on the page
 * is for the hand that holds the phone: a person at the console, the panel beside the app, or a test.
 */
import type { AskedMember } from '../../src/bridge/phone.ts';
import { callApp } from './answer.ts';
import { appMembers, fireIdleTimer, leaveApp, pressBack } from './appLife.ts';
import { databaseMembers } from './database.ts';
import { deviceMembers } from './device.ts';
import { extensionService, upiMembers } from './extension.ts';
import { fileMembers } from './files.ts';
import { mapMembers } from './maps.ts';
import { openIntent, outsideMembers, push } from './outside.ts';
import { pictureMembers, showCode } from './pictures.ts';
import { orderFromPortal } from './portal.ts';
import { serverMembers } from './server.ts';
import { receiveSms, smsMembers } from './sms.ts';
import { soundMembers } from './sound.ts';
import { state } from './state.ts';
import { leaveWebView, reportFromWebView, webViewMembers } from './webView.ts';
import { whereaboutsMembers } from './whereabouts.ts';

const container = {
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
} satisfies Record<AskedMember, unknown>;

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

import { reportRead } from '../../bank/links.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { isNull } from '../../runtime/values.ts';
import { callBank } from '../callBank.ts';
import { pageReactions } from '../openPage.ts';
import { type Destination, follow } from './following.ts';

const reportAfter = 10_000;

/** Asks the phone for the notifications that the customer opens. */
export function startNotification(): void {
  const callback = 'fernlight.app.common.startNotificationCB';
  fernlight.plugin.startNotificationListener({
    id: 'NOTIFICATIONSTRTLIST_ID',
    action: 'STARTLISTENER',
    // Android reads this name, iOS the two below.
    callback,
    successCallback: callback,
    failureCallback: 'fernlight.app.common.startNotificationCBFailure',
  });
}

function notificationListnerStop(): void {
  fernlight.plugin.stopNotificationListener({
    id: 'NOTIFICATIONSTRTLIST_ID',
    action: 'STOPLISTENER',
    successCallback: 'fernlight.app.common.stopNotificationCB',
  });
}

interface Payload {
  pushId?: number | string;
  redirectFunction?: string;
  notificationUrl?: string;
}

/** The container may bring the same notification again: it counts once. */
function startNotificationCB(notification?: { params?: string }): void {
  const payload = read(notification?.params);
  const pushId = String(payload.pushId ?? '');
  if (!pushId || pushId === PUSH) return;
  globalThis.PUSH = pushId;
  setTimeout(() => updateStatus(pushId), reportAfter);
  pageReactions().notificationCame?.();
  void follow(destinationOf(notification?.params));
}

/** Containers that ask the customer themselves whether to open a notification hand it over here. */
function onNotification(_message: string, parameter: unknown): void {
  startNotificationCB({ params: typeof parameter === 'string' ? parameter : JSON.stringify(parameter) });
}

export function destinationOf(params?: string): Destination {
  const { redirectFunction: action, notificationUrl: address } = read(params);
  return { action, address };
}

function read(params?: string): Payload {
  try {
    return (!isNull(params) && JSON.parse(params)) || {};
  } catch {
    return {};
  }
}

/** Tells the bank that the customer has read a notification. */
function updateStatus(pushId = PUSH): void {
  void callBank(
    reportRead,
    { pnStatusUpdate: { status: READ_STATUS, pushId } },
    { paint: true, background: true, keepRequestKey: true },
  );
}

publish(fernlight.app, { startNotification, onNotification });
publish(fernlight.app.common, { startNotificationCB, notificationListnerStop, updateStatus });

import { reportRead } from '../../bank/links.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { isNull } from '../../runtime/values.ts';
import { pageReactions } from '../navigation/reactions.ts';
import { ask } from '../question.ts';
import { callBank } from '../requests/callBank.ts';
import { orderLeft } from '../requests/orders.ts';
import { belongsTo } from '../session/owners.ts';
import { type Destination, follow } from './following.ts';
import { markContentAsRead } from './keptNotifications.ts';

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

interface Payload {
  pushId?: number | string;
  redirectFunction?: string;
  notificationUrl?: string;
}

/** Id of the notification that was opened last. */
let opened = '';

/** The container may bring the same notification again: it counts once. */
function startNotificationCB(notification?: { params?: string }): void {
  const payload = read(notification?.params);
  const pushId = String(payload.pushId ?? '');
  if (!pushId || pushId === opened) return;
  opened = pushId;
  setTimeout(() => updateStatus(pushId), reportAfter);
  void markContentAsRead(notification!.params!).then(() => pageReactions().notificationCame?.());
  void follow(destinationOf(notification?.params));
}

/** The notification that came last. The answer to the question is about that one, however many have come. */
let newest: unknown;
let isAsked = false;
belongsTo('session', {
  forget() {
    isAsked = false;
  },
});

/**
 * Called by the container when a notification has come. Customers who use the app are asked whether to open it, but not
 * in the middle of an order. All others tap it where the phone shows it.
 */
async function notify(_message: unknown, isInForeground: unknown, parameter: unknown): Promise<void> {
  pageReactions().notificationCame?.();
  if (isInForeground !== true) return;
  newest = parameter;
  if (isAsked) return;
  isAsked = true;
  await orderLeft();
  const agreed = await ask('', undefined, 'VYL-CNT-225', { anywhere: true });
  isAsked = false;
  if (agreed) startNotificationCB({ params: typeof newest === 'string' ? newest : JSON.stringify(newest) });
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
function updateStatus(pushId: string): void {
  void callBank(
    reportRead,
    { pnStatusUpdate: { status: 'R', pushId } },
    { background: true, keepRequestKey: true },
  );
}

publish(fernlight.app, { startNotification });
publish(fernlight.plugin, { notify });
publish(fernlight.app.common, { startNotificationCB });

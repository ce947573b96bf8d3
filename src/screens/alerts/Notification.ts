import { fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { readMoment } from '../../runtime/formats/days.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { ignoreDoubleTap } from '../../runtime/page/arriving.ts';
import { asText } from '../../runtime/values.ts';
import { follow } from '../../shell/links/following.ts';
import { type KeptNotification, keptNotifications, markAsRead } from '../../shell/links/keptNotifications.ts';
import { destinationOf } from '../../shell/links/pushNotifications.ts';
import { onLeaving } from '../../shell/navigation/leaving.ts';
import { reactWith } from '../../shell/navigation/reactions.ts';

/** Notifications that the customer sees on the page for the first time. */
let unread: string[] = [];

export function load_Notification(): void {
  // Another row has moved under the customer's finger.
  reactWith({ notificationCame: () => Notification_Shown().then(() => ignoreDoubleTap()) });
  onLeaving(() => {
    for (const id of unread) void markAsRead(id);
  });
}

/** Shows what the bank has sent to this phone, the latest first. */
export async function Notification_Shown(): Promise<void> {
  const hasLeft = watchScreen();
  const kept = await keptNotifications();
  if (hasLeft()) return;
  if (!kept) {
    listFailed('notifications');
    return;
  }
  fillList('notifications', kept.reverse().map(shownNotification));
  unread = kept.filter(({ readFlag }) => readFlag === 'N').map(({ id }) => id);
}

export type ShownNotification = ReturnType<typeof shownNotification>;

function shownNotification(notification: KeptNotification) {
  // Containers write the phone's own time, as a text or in milliseconds. Some messages have none.
  const time = asText(notification.time);
  const received = /^\d{12,}$/.test(time) ? Number(time) : readMoment(time);
  return {
    ...notification,
    time: Number.isNaN(received) ? time : new Date(received).toISOString(),
    state: notification.readFlag === 'N' ? 'New' : '',
  };
}

export async function openNotification(row: Element): Promise<void> {
  const { id, params } = recordOf<ShownNotification>(row);
  const hasLeft = watchScreen();
  await markAsRead(id);
  if (hasLeft()) return;
  await Notification_Shown();
  const destination = destinationOf(params);
  if (destination.action || destination.address) await follow(destination);
}

import { setText } from '../../runtime/page/text.ts';
import { show, showIf } from '../../runtime/page/visibility.ts';
import { keptNotifications } from '../../shell/links/keptNotifications.ts';

/** Counts the notifications that the customer hasn't read. A store that can't be read changes nothing. */
export async function loadNotification(): Promise<void> {
  const unread = await keptNotifications({ unread: true });
  if (!unread) return;
  setText('notification_count', String(unread.length));
  showIf(unread.length > 0, 'notification_count');
}

/** What the bank had to say at the login waits behind a control of its own. */
export function showAlert(): void {
  const message: string = Qzr.alert.message ?? '';
  if (!message) return;
  setText('alert_message', message);
  show('alert_bell');
}

/** Shows the bank's message; the next tap beside it closes it. */
export function AlertOpen(): void {
  toggleModal('alert_main_div_main_div');
}

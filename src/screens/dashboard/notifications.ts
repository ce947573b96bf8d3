import { setText } from '../../runtime/page/text.ts';
import { show, showIf } from '../../runtime/page/visibility.ts';
import { keptNotifications } from '../../shell/links/keptNotifications.ts';

/** Shows the number of unread notifications. If they can't be read from the phone, nothing changes. */
export async function showUnreadCount(): Promise<void> {
  const unread = await keptNotifications({ unread: true });
  if (!unread) return;
  setText('notification_count', String(unread.length));
  showIf(unread.length > 0, 'notification_count');
}

/** The bank's message from the login has a button of its own. */
export function offerBankMessage(): void {
  const message: string = Qzr.alert.message ?? '';
  if (!message) return;
  setText('alert_message', message);
  show('alert_bell');
}

/** Shows the bank's message. The next tap outside closes it. */
export function AlertOpen(): void {
  toggleModal('alert_main_div_main_div');
}

export { offerBankMessage as showAlert, showUnreadCount as loadNotification };

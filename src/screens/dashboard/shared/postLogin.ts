import { guarded } from '../../../runtime/hooks.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { setGAUserID } from '../../../shell/analytics.ts';
import { followPendingAction } from '../../../shell/links/following.ts';
import { askToRegisterAgain } from '../../../shell/session/afterLogin.ts';
import { remind } from '../../kyc/shared/reminders.ts';

/** Runs at the end of every visit's start. */
export async function followOrRemind(): Promise<void> {
  if (await askToRegisterAgain()) return;
  const { plugin } = fernlight;
  guarded('analytics', () => setGAUserID(plugin.deviceId()));
  guarded('push registration', () => plugin.registerFernlightNotificationRegId());
  // A link, a notification or a promotion may lead on to another screen at once. Reminders then wait until the
  // customer is back, or they would vanish unread.
  if (!followPendingAction()) void remind();
}

publish(fernlight.app.common, { postLoginPriorityAlerts: followOrRemind });

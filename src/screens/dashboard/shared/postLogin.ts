import { guarded } from '../../../runtime/hooks.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { followPendingAction } from '../../../shell/links/following.ts';
import { wantsToRegisterAgain } from '../../../shell/session/afterLogin.ts';
import { remind } from '../../kyc/shared/reminders.ts';

/** What every showing of the dashboard ends with. */
async function postLoginPriorityAlerts(): Promise<void> {
  if (await wantsToRegisterAgain()) return;
  const { app, plugin } = fernlight;
  guarded('analytics', () => app.common.setGAUserID(plugin.deviceId()));
  guarded('push registration', () => plugin.registerFernlightNotificationRegId());
  // A link, a notification or a promotion may have brought the customer here on his way to something else. What he is to
  // be reminded of waits until he is back: here it would be gone before he could read it.
  if (!followPendingAction()) void remind();
}

const common = { postLoginPriorityAlerts };
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../../runtime/namespace.ts' {
  interface Common extends Published {}
}

import { guarded } from '../../../runtime/hooks';
import { fernlight, publish } from '../../../runtime/namespace';
import { followPendingAction } from '../../../shell/links/following';

/** What every showing of the dashboard ends with. */
function postLoginPriorityAlerts(): void {
  const { app, plugin } = fernlight;
  guarded('analytics', () => app.common.setGAUserID(plugin.deviceId()));
  guarded('push registration', () => plugin.registerFernlightNotificationRegId());
  // A link, a notification or a promotion may have brought the customer here on his way to something else.
  followPendingAction();
}

const common = { postLoginPriorityAlerts };
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../../runtime/namespace' {
  interface Common extends Published {}
}

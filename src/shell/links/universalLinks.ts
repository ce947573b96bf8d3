/*
 * Registers for links under a callback name that the phone calls with each delivery, then sends
 * payment requests to the plugin and all other links to `follow`.
 */
import type { PaymentIntent } from '../../bridge/paymentIntent.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { follow } from './following.ts';

/** Asks the phone for the links that it opens with this app. */
export function listenForLinks(): void {
  fernlight.plugin.startUniversalLinkListener({
    id: 'UNIVERSALURLSTRTLIST_ID',
    successCallback: 'fernlight.app.common.StartListenerUniversalURLSuccessCallback',
    failureCallback: 'fernlight.app.common.StartListenerUniversalURLFailureCallback',
  });
}

interface Delivery {
  universalDeepLinkResponse?: PaymentIntent & { RedirectTo?: string };
}

function StartListenerUniversalURLSuccessCallback(delivery?: Delivery): void {
  const link = delivery?.universalDeepLinkResponse;
  if (!link) return;
  // Only a link with both `pa` and `pn` counts as a payment. Without `RedirectTo`, `follow` leaves
  // the action that already waits in place.
  if (link.pa && link.pn) fernlight.plugin.onUpiRequest(link);
  else void follow({ action: link.RedirectTo }, { fromStart: true });
}

publish(fernlight.app.common, {
  StartListenerUniversalURL: listenForLinks,
  StartListenerUniversalURLSuccessCallback,
});

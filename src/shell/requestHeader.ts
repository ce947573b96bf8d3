/*
 * Fills the header object it is given with facts about the app and the phone, changing it in
 * place, and publishes the function that does so on `fernlight.app`.
 */
import { guarded } from '../runtime/hooks.ts';
import { fernlight, publish } from '../runtime/namespace.ts';
import { getSubscriptionIdStr } from './credentials/requestLogin.ts';
import { isIOS } from './device.ts';

/** What the bank wants to know about the installation with every request. */
function postGetHeader(header: Record<string, unknown>): Record<string, unknown> {
  guarded('request header', () => {
    const { plugin } = fernlight;
    header.appVersion = plugin.getAppversion();
    header.countryShortName = plugin.retrieve('COUNTYSHORTNAME');
    // The `return` in this branch leaves only the callback: the header still goes back, with no
    // `subscriptionId` added.
    if (isIOS()) {
      header.osVersion = plugin.retrieve('IOSPHONEOSVERSION');
      header.osModel = plugin.retrieve('IOSPHONEMODEL');
      return;
    }
    const subscriptions = getSubscriptionIdStr(header);
    if (subscriptions) header.subscriptionId = subscriptions;
    header.osVersion = plugin.getAndroidversion();
  });
  return header;
}

const app = { postGetHeader };
publish(fernlight.app, app);
/**
 * Taken from the object itself, so the declared type follows what is published.
 */
type Published = typeof app;
declare module '../runtime/namespace.ts' {
  interface App extends Published {}
}

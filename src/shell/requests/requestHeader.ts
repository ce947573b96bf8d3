/*
 * Adds facts about the app and the phone to the header object it is given, some from `headerFacts`
 * and others asked of the plugin at each call, and hands the same object back.
 */
import { guarded } from '../../runtime/hooks.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { simsOfLogin } from '../credentials/requestLogin.ts';
import { isIOS } from '../device/device.ts';
import { headerFacts } from '../device/deviceFacts.ts';

/** What the bank wants to know about the installation with every request. */
function postGetHeader(header: Record<string, unknown>): Record<string, unknown> {
  guarded('request header', () => {
    const { plugin } = fernlight;
    header.appVersion = plugin.getAppversion();
    header.countryShortName = headerFacts.country;
    if (isIOS()) {
      header.osVersion = headerFacts.osVersion;
      header.osModel = headerFacts.model;
      return;
    }
    const subscriptions = simsOfLogin(header);
    // Without a result the member isn't set at all, rather than set to an empty value.
    if (subscriptions) header.subscriptionId = subscriptions;
    header.osVersion = plugin.getAndroidversion();
  });
  return header;
}

publish(fernlight.app, { postGetHeader });

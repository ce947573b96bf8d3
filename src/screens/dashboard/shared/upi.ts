import { askPhone } from '../../../bridge/askPhone';
import { enterUpi } from '../../../kit/sideMenu/scanAndPay';
import { fernlight, publish } from '../../../runtime/namespace';
import { retrieve, store } from '../../../runtime/store';
import { endBusy } from '../../../shell/busy';
import { isIOS } from '../../../shell/device';

const oldestAndroid = 6;

/** Opens UPI from inside the app. */
function launchUPIMenu(): void {
  const { app, plugin, util } = fernlight;
  app.common.setGACustEvntScr('upi_home', 'upi_home_click');
  store('backscr', '');
  store('FROMSCANPAYMENU', '');
  if (isIOS() || Number.parseFloat(plugin.getAndroidversion()) >= oldestAndroid) enterUpi();
  else util.displayMessage('PLQ-INFORMATION', 'Kindly upgrade your Android version to use this feature');
}

const offline = 'Please make sure you enable only mobile data for connection & check internet connection.';
const onWifi = 'Please make sure you enable only mobile data for connection.';

/** An iPhone can be bound to UPI only over the SIM's own connection, where the bank asks for that. */
async function checkNetworkStatusMap(): Promise<void> {
  if (retrieve('PLUGIN.DEVICETYPE') === 'WEBCONTAINER') return;
  const { ok, reply } = await askPhone('device', {});
  endBusy();
  const connection = (ok && reply.connectionType) || 'No-Connection';
  const { displayMessage } = fernlight.util;
  if (connection === 'No-Connection') {
    if (isIOS()) displayMessage('PLQ-ERROR-001', offline);
    else displayMessage('PLQ-NETWORKERROR');
  } else if (isIOS() && /^wifi$/i.test(connection) && retrieve('upitxn_mobiledata_only') === 'Y') {
    displayMessage('PLQ-ERROR', onWifi);
  } else launchUPIMenu();
}

function openUpiFromMenu(): void {
  if (fernlight.data.devicetype === 'ANDROID') launchUPIMenu();
  else checkNetworkStatusMap();
}

const app = { launchUPIMenu, checkNetworkStatusMap, openUpiFromMenu };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../../runtime/namespace' {
  interface App extends Published {}
}

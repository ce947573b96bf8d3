import { fernlight, publish } from '../../../runtime/namespace.ts';
import { retrieve } from '../../../runtime/store.ts';
import { reportTap } from '../../../shell/analytics.ts';
import { busyWhile } from '../../../shell/busy.ts';
import { mayUseUpi } from '../../../shell/device/deviceFacts.ts';
import { findNetworkObstacle } from '../../../shell/device/sims.ts';
import { tell } from '../../../shell/question.ts';
import { openUpi } from '../../upi/shared/openUpi.ts';

/** Opens UPI from inside the app. */
export async function startUpi(): Promise<void> {
  reportTap('upi_home');
  Qzr.UPIDetails.isUPILandNav = 'Y';
  if (await mayUseUpi()) await openUpi();
}

/** If the bank asks for it, an iPhone can be bound to UPI only over the SIM's own connection. */
async function checkNetworkStatusMap(): Promise<void> {
  if (retrieve('PLUGIN.DEVICETYPE') === 'WEBCONTAINER') return;
  const obstacle = await busyWhile(
    findNetworkObstacle(inAppUpgrade.AppDetailsRes?.UPITXN_MOBILEDATA_ONLY === 'Y'),
  );
  if (obstacle) void tell(...obstacle);
  else void startUpi();
}

function openUpiFromMenu(): void {
  if (fernlight.data.devicetype === 'ANDROID') void startUpi();
  else void checkNetworkStatusMap();
}

publish(fernlight.app, { launchUPIMenu: startUpi, openUpiFromMenu });

import { loadOnce } from '../../runtime/loader/scripts';
import { fernlight, publish } from '../../runtime/namespace';
import { callArea } from '../../shell/callArea';
import { allowScreenCapture } from '../../shell/device/screenCapture';
import './shared/details';

/** Opens UPI as far as the customer and this phone have come with it. Brings what its screens share. */
async function getsqliteSmsDtl(): Promise<void> {
  await loadOnce('../scripts/areas/upi.js');
  await callArea('upicommon.enter');
}

/** Gives up a payment that a code or another app has begun. */
function intentCallLanding(): void {
  allowScreenCapture();
  fernlight.util.launchScreen('LandingPage', 10);
  Object.assign(Qzr.UPIDetails, { parsedQR: {}, isIntentLaunch: false });
}

const upicommon = { getsqliteSmsDtl, intentCallLanding };
publish(fernlight.app.upicommon, upicommon);
type Published = typeof upicommon;
declare module '../../runtime/namespace' {
  interface UpiCommon extends Published {}
}

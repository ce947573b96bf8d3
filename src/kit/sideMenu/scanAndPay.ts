import { fernlight, publish } from '../../runtime/namespace.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';
import { store } from '../../runtime/store.ts';
import { callArea } from '../../shell/callArea.ts';
import { isIOS } from '../../shell/device.ts';

/** Opens UPI for a customer who is logged in. An iPhone is asked first whether it may. */
export function enterUpi(): void {
  Qzr.UPIDetails.isUPILandNav = 'Y';
  if (isIOS()) fernlight.app.common.getiphonemodel();
  else void callArea('upicommon.getsqliteSmsDtl');
}

/** The scan-and-pay control of the dashboard and of the login screen. */
function ScanPayUPI(): void {
  if (!isLoggedIn()) {
    fernlight.util.launchScreen('UPI_QRScanner', 9);
    return;
  }
  store('backscr', 'post');
  store('FROMSCANPAYMENU', true);
  enterUpi();
}

const common = { ScanPayUPI };
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../runtime/namespace.ts' {
  interface Common extends Published {}
}

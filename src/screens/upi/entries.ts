import { fernlight, publish } from '../../runtime/namespace.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';
import { isIOS } from '../../shell/device/device.ts';
import { mayUseUpi } from '../../shell/device/deviceFacts.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import './shared/details.ts';
import { openUpi, type Wanted } from './shared/openUpi.ts';
import './shared/requestedPayment.ts';

async function openUpiIfAllowed(wanted?: Wanted): Promise<void> {
  if (await mayUseUpi()) await openUpi(wanted);
}

/** Opens UPI for a customer who is logged in. An iPhone is first checked for whether it may use UPI. */
function enterFromMenu(wanted: Wanted): void {
  Qzr.UPIDetails.isUPILandNav = 'Y';
  void (isIOS() ? openUpiIfAllowed(wanted) : openUpi(wanted));
}

const openFromSideMenu = (): void => enterFromMenu('menu');

/** The scan-and-pay control of the dashboard and of the login screen. */
export function ScanPayUPI(): void {
  if (isLoggedIn()) enterFromMenu('scanner');
  else openScreen('UPI_QRScanner');
}

publish(fernlight.app.common, { getiphonemodel: openUpiIfAllowed, ScanPayUPI });
publish(fernlight.app.upicommon, { openFromSideMenu });

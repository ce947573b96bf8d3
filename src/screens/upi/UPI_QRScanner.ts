import { defineCodeScanner } from '../../kit/codeScanner/codeScanner.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { hide } from '../../runtime/page/visibility.ts';
import { openScannedPayment } from './shared/lookups.ts';
import { leaveScanAndPay } from './shared/navigation.ts';

const scanner = defineCodeScanner({ read, failed: leave });

export function UPI_QRScanner_Shown(): void {
  if (Qzr.UPIDetails.ispreLoginPay) hide('HomeButton');
  scanner.start();
}

/** A code that asks for no payment may have been the wrong one: the camera looks for another. */
async function read(code: string): Promise<void> {
  if (!(await openScannedPayment(code))) scanner.start();
}

export const pickCode = scanner.pick;

/** For whoever leads the customer away from here. */
export const upiQRscanner = { stopQRScanner: scanner.stop };

function leave(): void {
  const { UPIDetails } = Qzr;
  scanner.stop();
  if (!UPIDetails.ispreLoginPay) {
    leaveScanAndPay();
    return;
  }
  UPIDetails.ispreLoginPay = false;
  fernlight.util.launchScreen('Login', 10);
}

export const backPressed = wayBack(leave);

import { defineCodeScanner } from '../../kit/codeScanner/codeScanner.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { openScannedPayment } from './shared/lookups.ts';
import { codeScanner } from './shared/screens.ts';

const scanner = defineCodeScanner({ read });

export const UPI_QRScanner_Shown = scanner.start;

/** A code that asks for no payment may have been the wrong one: the camera looks for another. */
async function read(code: string): Promise<void> {
  if (!(await openScannedPayment(code))) scanner.start();
}

export const pickCode = scanner.pick;

function leave(): void {
  if (isLoggedIn()) returnTo(codeScanner.given() ?? 'UPI_Menu');
  else leaveTo({ screen: 'Login' });
}

export const backPressed = wayBack(leave);

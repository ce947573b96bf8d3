/*
 * Turns a scanned code into a shop and opens the next screen with it. After login that is the
 * payment itself; before login it is the shop's details, where the customer enters the amount and
 * unlocks the accounts.
 */
import { defineCodeScanner } from '../../kit/codeScanner/codeScanner.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { hide } from '../../runtime/page/visibility.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import { readMerchant } from './shared/merchant.ts';
import { leaveShop, shopScreens } from './shared/shop.ts';

const scanner = defineCodeScanner({ read });

export function BQR_Scanner_Shown(): void {
  // The latest payment is fetched with the ID of the logged-in customer.
  if (!isLoggedIn()) hide('latest');
  scanner.start();
}

async function read(code: string): Promise<void> {
  const merchant = readMerchant(code);
  if (!merchant) {
    // Waiting here keeps the scanner from starting again behind the message.
    await tell('PLQ-ERROR-001', 'This is not a Bharat QR code. You can pay UPI codes with Scan & Pay.');
    scanner.start();
  } else shopScreens[isLoggedIn() ? 'BQR_Payment' : 'Pre_BQRMerchantDetails'].open(merchant);
}

export const pickCode = scanner.pick;

export const openLatest = (): void => openScreen('BQR_TransactionHistory');

/**
 * Goes to the landing page after login and to `Pre_scanPayMenu` before it.
 */
export const backPressed = wayBack(leaveShop);

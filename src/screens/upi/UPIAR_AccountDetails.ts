/*
 * Paints the details of the linked account that the screen was opened with, and leads back to the
 * account management.
 */
import { paintRows } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { hasPin, upiAccountNumber } from './shared/accounts.ts';
import { accountDetails } from './shared/screens.ts';

export function UPIAR_AccountDetails_Shown(): void {
  const account = accountDetails.given();
  // `DLENGTH` is printed just for an account with a PIN: a length of 6 reads "6 digits". A
  // `FIRConsent` other than `Y`, even a missing one, reads "Not allowed".
  paintRows('accountRows', [
    ['Bank', account.BANKNAME],
    ['Account number', upiAccountNumber(account)],
    ['IFSC', account.ACCOUNT_IFSC],
    ['UPI ID', account.PAYERADDR],
    ['Name', account.PAYERNAME],
    ['UPI PIN', hasPin(account) ? `${account.DLENGTH} digits` : 'Not set yet'],
    ['Remittances from abroad', account.FIRConsent === 'Y' ? 'Allowed' : 'Not allowed'],
  ]);
}

export const backPressed = wayBack({ screen: 'UPI_ManageAccount' });

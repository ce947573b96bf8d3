import { paintRows } from '../../kit/rows/rows';
import { wayBack } from '../../kit/views/wayBack';
import { fernlight } from '../../runtime/namespace';
import { endBusy } from '../../shell/busy';
import { hasPin } from './shared/accounts';
import type { LinkedAccount } from './shared/details';

export function UPIAR_AccountDetails_Shown(): void {
  fernlight.app.appUtilitiesInit();
  const account: Partial<LinkedAccount> = Qzr.UPIDetails.vpaDetails ?? {};
  paintRows('accountRows', [
    ['Bank', account.BANKNAME],
    ['Account number', account.MASKEDACCNO],
    ['IFSC', account.ACCOUNT_IFSC],
    ['UPI address', account.PAYERADDR],
    ['Name', account.PAYERNAME],
    ['UPI PIN', hasPin(account) ? `${account.DLENGTH} digits` : 'Not set yet'],
    ['Remittances from abroad', account.FIRConsent === 'Y' ? 'Allowed' : 'Not allowed'],
  ]);
  endBusy();
}

export const backPressed = wayBack({ screen: 'UPI_ManageAccount', search: false });

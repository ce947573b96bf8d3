/*
 * Sets a UPI PIN with debit card data, for the account that pinByCard hands over. The account is
 * shown first, then the checked card fields go to setUpiPin.
 */
import { readFields } from '../../kit/rules/rules.ts';
import { setText } from '../../runtime/page/text.ts';
import { upiAccountName } from './shared/accounts.ts';
import { setUpiPin } from './shared/pins.ts';
import { pinByCard } from './shared/screens.ts';

const account = pinByCard.given();

export function UPISetResetVPADebitCardDtl_Shown(): void {
  setText('accountName', upiAccountName(account));
  setText('accountAddress', account.PAYERADDR);
}

export async function setPin(): Promise<void> {
  const card = readFields({
    digits: ['cardDigits', [/^\d{6}$/, 'Please enter the last 6 digits.']],
    month: ['expiryMonth', [/^(0[1-9]|1[0-2])$/, 'Please enter a valid month.']],
    year: ['expiryYear', [/^\d\d$/, 'Please enter a valid year.']],
  });
  if (!card) return;
  // The expiry date is the month followed by the two-digit year, so 09 and 27 give "0927".
  await setUpiPin(account, {
    RegDetails_CARDDIGITS: card.digits,
    RegDetails_EXPDATE: `${card.month}${card.year}`,
  });
}

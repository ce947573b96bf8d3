import { readFields } from '../../kit/rules/rules.ts';
import { setText } from '../../runtime/page/text.ts';
import { upiAccountName } from './shared/accounts.ts';
import { setUpiPin } from './shared/pins.ts';
import { pinByCard } from './shared/screens.ts';

export function UPISetResetVPADebitCardDtl_Shown(): void {
  const account = pinByCard.given();
  if (!account) return;
  setText('accountName', upiAccountName(account));
  setText('accountAddress', account.PAYERADDR);
}

export async function setPin(): Promise<void> {
  const account = pinByCard.given();
  const card = readFields({
    digits: ['cardDigits', [(text) => /^\d{6}$/.test(text), 'Please enter the last 6 digits.']],
    month: ['expiryMonth', [(text) => /^(0[1-9]|1[0-2])$/.test(text), 'Please enter a valid month.']],
    year: ['expiryYear', [(text) => /^\d\d$/.test(text), 'Please enter a valid year.']],
  });
  if (!card || !account) return;
  await setUpiPin(account, {
    RegDetails_CARDDIGITS: card.digits,
    RegDetails_EXPDATE: `${card.month}${card.year}`,
  });
}

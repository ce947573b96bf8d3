import { checkField, type Rule } from '../../kit/rules/rules.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { upiAccountName } from './shared/accounts.ts';
import { setUpiPin } from './shared/pins.ts';
import { pinByCard } from './shared/screens.ts';

export function UPISetResetVPADebitCardDtl_Shown(): void {
  const account = pinByCard.given();
  if (!account) return;
  setText('accountName', upiAccountName(account));
  setText('accountAddress', account.PAYERADDR);
}

const rules: Record<string, Rule> = {
  cardDigits: [(text) => /^\d{6}$/.test(text), 'Please enter the last 6 digits.'],
  expiryMonth: [(text) => /^(0[1-9]|1[0-2])$/.test(text), 'Please enter a valid month.'],
  expiryYear: [(text) => /^\d\d$/.test(text), 'Please enter a valid year.'],
};

export async function setPin(): Promise<void> {
  const account = pinByCard.given();
  const fields = Object.entries(rules).map(([id, rule]) => ({ id, typed: typedIn(id), rule }));
  if (!fields.map(({ id, typed, rule }) => checkField(id, typed, [rule])).every(Boolean) || !account) return;
  const [digits, month, year] = fields.map(({ typed }) => typed);
  await setUpiPin(account, {
    RegDetails_CARDDIGITS: digits,
    RegDetails_EXPDATE: `${month}${year}`,
  });
}

/*
 * Takes the customer from consent through the digits to the account found, and then starts setting
 * the UPI PIN. The last view appears only if the account's bank lists this very account in its
 * answer. The account comes from pinByAadhaar, which is read both for the check and for the final
 * step.
 */
import { fillField } from '../../kit/field/values.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { checkField } from '../../kit/rules/rules.ts';
import { defineViews } from '../../kit/views/views.ts';
import { tell } from '../../shell/question.ts';
import { upiAccountNumber } from './shared/accounts.ts';
import { askForAccounts } from './shared/lookups.ts';
import { setUpiPin } from './shared/pins.ts';
import { pinByAadhaar } from './shared/screens.ts';

const views = defineViews({
  consent: { back: { screen: 'UPI_ManageAccount' } },
  digits: {},
  otp: { back: 'consent' },
});
export const backPressed = views.back;

export function clickofAccept(): void {
  // Called without a value before the view shows, so digits typed earlier aren't kept when the
  // customer accepts again.
  fillField('Single_Keypad');
  views.show('digits');
}

/** Closes the keyboard after the last digit. */
export function digitsTyped(field: HTMLInputElement): void {
  if (field.value.length === 6) field.blur();
}

/** Asks the account's bank whether it accepts the customer's Aadhaar as proof. */
export async function confirmAadhaar(): Promise<void> {
  const text = 'Please Enter Valid Aadhaar Number.';
  const isRight = (digits: string) => /^\d{6}$/.test(digits);
  if (!checkField('Single_Keypad', [isRight, text])) {
    await tell('PLQ-ERROR-001', text);
    return;
  }
  const account = pinByAadhaar.given();
  const { CryptoInfo } = Qzr.UPIDetails;
  const answer = await askForAccounts(account.ACCOUNT_IFSC, { CryptoInfo, AADHAARConsent: 'Y' });
  if (!answer) return;
  // An answer without accounts counts as an empty list, so it ends in the same message as a list
  // that lacks this account.
  const found = answer.Response?.['ns2:RespListAccount']?.AccountList?.Account ?? [];
  if (!found.some((one) => one['@accRefNumber'] === account.ACCOUNT_ACNUM)) {
    await tell(
      'PLQ-ERROR-001',
      "This account can't be verified with your Aadhaar. Please use your debit card.",
    );
    return;
  }
  paintRows('accountRows', [
    ['Bank', account.BANKNAME],
    ['Account number', upiAccountNumber(account)],
    ['UPI ID', account.PAYERADDR],
  ]);
  views.show('otp');
}

export const clickofproceed = (): Promise<void> => setUpiPin(pinByAadhaar.given());

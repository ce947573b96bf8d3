import { expect, test } from '@playwright/test';
import { numberings } from '../../src/kit/field/DialCode.tsx';
import { fernlight } from '../../src/runtime/namespace.ts';
import '../../src/runtime/formats/numbers.ts';
import { readTypedAmount } from '../../src/runtime/formats/typedAmount.ts';
import { sentAmount } from '../../src/shell/amounts/amountTexts.ts';
import '../../src/shell/requests/identifiers.ts';
import '../../src/shell/fields/patterns.ts';
import { hundredths, plainAmount } from '../../src/shell/amounts/moneySums.ts';
import { isMobileNumber, mobileNumber } from '../../src/shell/formats/mobileNumber.ts';
import '../../src/shell/session/state.ts';
import '../../src/shell/formats/texts.ts';
import { onBlurAmtChange } from '../../src/shell/fields/typedAmounts.ts';

const { app } = fernlight;
const indianNumbers = { decimalseperator: '.', thousandseperator: ',', numbermask: 'LAKH' };
Object.assign(fernlight.user, indianNumbers);

/** What a field holds after one of the app's handlers has seen it. */
function typed(handler: (field: HTMLInputElement) => void, value: string): string {
  const field = { value, matches: () => false };
  handler(field as unknown as HTMLInputElement);
  return field.value;
}

test("an amount is written with the separators of the customer's phone, and read without them", () => {
  Object.assign(fernlight.user, { decimalseperator: ',', thousandseperator: '.' });
  expect(typed(onBlurAmtChange, '1234,5')).toBe('1.234,50');
  expect(readTypedAmount('1.234,50')).toBe('1234.50');
  expect(sentAmount('1234.50')).toBe('1,234.50');
  Object.assign(fernlight.user, indianNumbers);
});

test('a mobile number loses its prefix, and no other number is cut to look like one', () => {
  const cases: [typed: string, number: string, country?: string][] = [
    ['98450 12345', '9845012345'],
    ['+91 98450-12345', '9845012345'],
    ['919845012345', '9845012345'],
    ['0091 9845012345', '9845012345'],
    ['09845012345', '9845012345'],
    // A number of India may itself begin with 91.
    ['9198450123', '9198450123'],
    ['98450123456', '98450123456'],
    ['+65 9845 0123', '+6598450123'],
    ['(+65) 9845 0123', '+6598450123'],
    ['+65 9845 0123', '98450123', 'sg'],
    ['65 9845 0123', '98450123', 'sg'],
    ['1 (408) 555-0123', '4085550123', 'us'],
    ['050 123 4567', '501234567', 'ae'],
    ['00971 50 123 4567', '501234567', 'ae'],
    ['971 50 123 4567', '501234567', 'ae'],
    ['+44 (0)7911 123456', '7911123456', 'gb'],
    ['44 (0)7911 123456', '7911123456', 'gb'],
    ['021 123 456', '21123456', 'nz'],
    // In some countries the 0 belongs to the number.
    ['07 01 23 45 67', '0701234567', 'ci'],
    ['0984501', '0984501', 'it'],
    // A number of Italy may itself begin with 39, and have a digit too many.
    ['39 123 456 789', '39123456789', 'it'],
    ['39 391 234 5678', '3912345678', 'it'],
  ];
  for (const [typed, number, country = 'in'] of cases) {
    const byKeys = [...typed].reduce((text, key) => mobileNumber(text + key, numberings[country]), '');
    expect([mobileNumber(typed, numberings[country]), byKeys], typed).toEqual([number, number]);
  }
  expect(['9845012345', '0984501234', '+6598450123'].map((number) => isMobileNumber(number))).toEqual([
    true,
    false,
    false,
  ]);
});

test('amounts are read and added to the paisa', () => {
  const cases: [unknown, number][] = [
    ['1,00,000.5', 10000050],
    [89003.81, 8900381],
    ['-45', -4500],
    ['.05', 5],
    ['12.999', 1299],
    ['', Number.NaN],
    ['none', Number.NaN],
  ];
  for (const [text, value] of cases) expect(hundredths(text), String(text)).toBe(value);
  expect(plainAmount(hundredths('89,003.81') + hundredths('96,337.73'))).toBe('185341.54');
  expect([5, -5, 100].map(plainAmount)).toEqual(['0.05', '-0.05', '1.00']);
  expect(app.convertoAmt('000000987605')).toBe(9876.05);
});

test('an address is hinted at, not given away', () => {
  // The bank writes the number with its country code, without it, or not at all.
  for (const mobile of ['919876543210', '9876543210']) {
    expect(app.getOTPMessage('', mobile, '')).toBe('mobile number : 98xxxxxx10.');
  }
  expect(app.getOTPMessage('OTP-EMAIL', '', '')).toBe('email id.');
  expect(app.getOTPMessage('OTP-EMAIL', '', 'anna.bel@mail.in')).toBe('email id : anxxxxel@mail.in.');
  expect(app.getOTPMessage('OTP-EMAIL', '', 'al@mail.in')).toBe('email id : axx@mail.in.');
});

test('ids have the form that the payment network takes', () => {
  Qzr.custDetails.custId = 'QZ00123456789';
  for (let round = 0; round < 50; round++) {
    expect(app.common.getUniqueMsgId()).toMatch(/^\d{20,44}$/);
    expect(app.common.getUniqueUPITxnID()).toMatch(/^QZR[0-9A-Z]{28,32}$/);
  }
});

test('a text of any letters goes as Base64', () => {
  expect(app.convertStringToBase64('Mün₹')).toBe('TcO8buKCuQ==');
});

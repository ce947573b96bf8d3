/*
 * Drives two flows against the desk's bank: replacing a TPIN after an OTP and a card check, and
 * changing the PIN of a hardware token that then registers a customer. Both tests meet the
 * refusals first and succeed last, so they also show that a refused try doesn't block the next
 * one. Faults are ordered under the testId just before the request they are meant for.
 */
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { enterOtp, onScreen, open, read, tap, typeLoginPin } from '../hands.ts';
import { proveWithCard } from '../onboarding/hands.ts';

test('a TPIN is replaced after an OTP and the debit card; the third wrong OTP ends the flow', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  test.slow();
  const sent = requestsTo(page, 'SendOTP');
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await onScreen(page, 'LandingPage');
  await open(page, 'ForgetPIN');
  await expect(page.getByText('OTP has been sent to your registered mobile number')).toBeVisible();
  // The same wrong code is sent three times. Only the third answer differs, and it takes the
  // customer back to Settings.
  for (const text of ['Incorrect OTP.', 'Incorrect OTP.', 'Maximum number of OTP validation exceeded.']) {
    await enterOtp(page, '00000000', 'Submit');
    await read(page, text);
  }
  await onScreen(page, 'Settings');
  // A request without a code asks for an OTP, and the next one repeats that message with the typed
  // digits at its end.
  expect(sent.slice(0, 2)).toEqual([
    { data: 'MobNo=9845012345&message=QZRCUSTOTP 76543201' },
    { data: 'MobNo=9845012345&message=QZRCUSTOTP 76543201 00000000' },
  ]);

  // The check succeeds, and the card is still refused.
  const blocked = { CardValRes: { status: 'success', error: 'This card is blocked.' } };
  desk.bank.orderFault(testId, 'DebitCardValidation', { body: blocked });
  // The ordered answer serves the first round only. The second round has no text to read, so it
  // stays in the flow, where the new TPIN is typed next.
  for (const text of ['This card is blocked.', undefined]) {
    await open(page, 'ForgetPIN');
    await expect(page.getByText('OTP has been sent to your registered mobile number')).toBeVisible();
    await enterOtp(page, undefined, 'Submit');
    await proveWithCard(page);
    if (!text) continue;
    await read(page, text);
    await onScreen(page, 'Settings');
  }
  // The first round types 8305 and 8306 and is refused. The second has matching rows and no text,
  // and goes on to the success message.
  for (const [again, text] of [['8306', 'New TPIN and confirm TPIN are not same.'], ['8305']]) {
    for (const [row, pin] of [
      ['newTpin', '8305'],
      ['reTpin', again],
    ]) {
      await page.locator(`#${row}1`).click();
      await page.keyboard.type(pin);
    }
    await tap(page, 'Set TPIN');
    if (text) await read(page, text);
  }
  await read(page, 'Your TPIN has been set successfully.');
  await onScreen(page, 'Settings');
  expect(desk.bank.phone(testId).mpin.pin).toBe('8305');
});

test('the PIN of a hardware token is changed with the old one, and registers a customer', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const changes = requestsTo(page, 'RSAChangePIN');
  await openApp();
  // The two ids differ on purpose of the check below: useridStr must be 76543201, which is the one
  // in custDetails and not the one in regn.
  await page.evaluate(() => {
    Object.assign(Qzr.custDetails, { custId: '76543201' });
    Object.assign(Qzr.regn, { custId: '10234567', deliveryMode: 'RSA-' });
  });
  const fill = async (values: Record<string, string>) => {
    for (const [label, value] of Object.entries(values)) await page.getByLabel(label).fill(value);
  };
  await open(page, 'ChangeRSAPIN');
  const pins = { 'New RSA PIN': '2468', 'Confirm RSA PIN': '2468', 'RSA passcode': '654321' };
  // The last entry overrides the one spread from pins, so 2468 is confirmed with 2469.
  await fill({ 'Old RSA PIN': '1357', ...pins, 'Confirm RSA PIN': '2469' });
  await page.locator('.pt-page-current .footer .button').click();
  await read(page, 'New RSA PIN and Confirm RSA PIN are not same.');
  await fill({ 'Old RSA PIN': '1111', ...pins });
  await page.locator('.pt-page-current .footer .button').click();
  await read(page, 'Invalid RSA PIN/PASSCODE.');
  await fill({ 'Old RSA PIN': '1357', ...pins });
  // The app can't tell whether the bank got this change, so its message speaks of trying the new
  // PIN first. Here the old one still works afterwards.
  desk.bank.orderFault(testId, 'RSAChangePIN', 'unreachable');
  await page.locator('.pt-page-current .footer .button').click();
  await read(page, /please try the new one first/);
  await fill({ 'Old RSA PIN': '1357', ...pins });
  await page.locator('.pt-page-current .footer .button').click();
  await read(page, 'Your RSA PIN has been changed successfully.');
  // The passcode field joins the old PIN and the token's code: 1357 and 654321 give 1357654321.
  expect(changes.at(-1)).toEqual({
    'rsa:processChangePIN': {
      'rsa:reqConstStr': 'CHANGE_PIN_MODE',
      'rsa:useridStr': '76543201',
      'rsa:passcodeStr': '1357654321',
      'rsa:newPinStr': '2468',
    },
  });

  await onScreen(page, 'Settings');
  await open(page, 'RegisterOTP');
  // From here on 2468 is the token's PIN, as the change above succeeded.
  await fill({ 'RSA PIN': '1111', 'RSA passcode': '654321' });
  await tap(page, 'Submit');
  await read(page, 'Invalid RSA PIN/PASSCODE.');
  await fill({ 'RSA PIN': '2468', 'RSA passcode': '654321' });
  await tap(page, 'Submit');
  await onScreen(page, 'DebitCardValidation');
});

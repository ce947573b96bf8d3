/*
 * Walks one customer from OTPs by SMS to OTPs by e-mail, then tries the way back with an expired
 * MPIN. The customer's details are set and read in the page itself, while the bank's answers are
 * steered through the desk. The reload after the change matters: it empties the page's memory, so
 * the mode read after the second login must have come from the bank.
 */
import { demoUser, expect, test } from '../desk.ts';
import { logIn, read, tap, tick, typeMpin } from '../hands.ts';
import { launch } from '../runtime/screens.ts';

test('the OTP mode changes with the MPIN, and the bank keeps it', async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await launch(page, 'OTPMODE');
  await expect(page.getByLabel('By SMS')).toBeChecked();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await expect(page.getByText('You already get your OTPs this way.')).toBeVisible();
  await tick(page.getByLabel('By e-mail'));
  const keepEmail = (eMail: string) =>
    page.evaluate((kept) => Object.assign(Qzr.custDetails, kept), { eMail });
  await keepEmail('');
  await tap(page, 'Proceed');
  await expect(page.getByText("We don't have an e-mail address of yours.")).toBeVisible();
  await keepEmail('asha.rao@example.com');
  const mode = () => page.evaluate(() => Qzr.custDetails.otpMode);
  // The answer as a whole fails although its loginResponse says 'true'. The mode must stay as it
  // was.
  const refusal = { status: 'failure', error: 'Not today.', loginResponse: { status: 'true' } };
  desk.bank.orderFault(testId, 'OTPModeUpdate', { body: { twoFactorAuthRes: refusal } });
  // A customer who closes the sheet begins with the first digit again.
  await page.getByRole('button', { name: 'Proceed' }).click();
  await typeMpin(page, '13');
  await tap(page, 'Close');
  // The ordered refusal meets the first round, and 'Try again' leads back to the form. The second
  // round gets the bank's own answer and leaves before the checks that belong to a refusal.
  for (const title of ['OTP mode not changed', 'OTP mode changed']) {
    await page.getByRole('button', { name: 'Proceed' }).click();
    await typeMpin(page);
    await expect(page.getByRole('heading', { name: title })).toBeVisible();
    if (title === 'OTP mode changed') break;
    expect(await mode()).toBe('OTP-SMS');
    await tap(page, 'Try again');
  }
  expect(await mode()).toBe('OTP-EMAIL');
  await page.reload();
  await logIn(page);
  expect(await mode()).toBe('OTP-EMAIL');
  await launch(page, 'OTPMODE');
  await expect(page.getByLabel('By e-mail')).toBeChecked();
  // The same MPIN won't do better at another try.
  desk.bank.phone(testId).mpin.expired = true;
  await tick(page.getByLabel('By SMS'));
  await page.getByRole('button', { name: 'Proceed' }).click();
  await typeMpin(page);
  await read(page, /expired/, 'Cancel');
  await expect(page.locator('dialog[open]')).toHaveCount(0);
});

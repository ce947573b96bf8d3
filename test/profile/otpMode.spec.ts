import { demoUser, expect, test } from '../desk.ts';
import { logIn, onScreen, pressBack, read, tap, tick, typeMpin } from '../hands.ts';
import { launch } from '../runtime/screens.ts';

test('the OTP mode changes with the MPIN, and the bank keeps it', async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await launch(page, 'OTPMODE');
  await expect(page.getByLabel('By SMS')).toBeChecked();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await expect(page.getByText('You already get your OTPs this way.')).toBeVisible();
  await tick(page.getByLabel('By e-mail'));
  // Without an address, no OTP would ever arrive.
  await page.evaluate(() => Object.assign(Qzr.custDetails, { eMail: '' }));
  const CustDemoResp = { CUST_MOB_PHONE: '919876543210', CUST_EMAIL: '' };
  desk.bank.orderFault(testId, 'CustomerDemographicsImpl', { body: { CustDemoResp } });
  await tap(page, 'Proceed');
  await read(page, /Would you like to add one/);
  await onScreen(page, 'UpdatePersonalDetails_Dashboard');
  await pressBack(page);
  await onScreen(page, 'OTPMODE');
  // The bank has one by now, although it had none at the login.
  await tick(page.getByLabel('By e-mail'));
  const mode = () => page.evaluate(() => Qzr.custDetails.otpMode);
  const refusal = { status: 'failure', error: 'Not today.', loginResponse: { status: 'true' } };
  desk.bank.orderFault(testId, 'OTPModeUpdate', { body: { twoFactorAuthRes: refusal } });
  // A customer who closes the sheet begins with the first digit again.
  await page.getByRole('button', { name: 'Proceed' }).click();
  await typeMpin(page, '13');
  await tap(page, 'Close');
  for (const title of ['OTP mode not changed', 'OTP mode changed']) {
    await page.getByRole('button', { name: 'Proceed' }).click();
    await typeMpin(page);
    await expect(page.getByRole('heading', { name: title })).toBeVisible();
    if (title === 'OTP mode changed') break;
    expect(await mode()).toBe('OTP-SMS');
    await tap(page, 'Try again');
  }
  // Payments send it along, or their OTPs would go nowhere.
  expect(await page.evaluate(() => Qzr.custDetails.eMail)).toContain('@');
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

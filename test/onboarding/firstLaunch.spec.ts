/*
 * Takes the older first screen through both of its ways, registration up to the proof by debit
 * card and login up to the landing page.
 */
import { expect, test } from '../desk.ts';
import { enterOtp, onScreen, open, read, tap } from '../hands.ts';

test('the older first screen logs in and registers', async ({ openApp, page }) => {
  await openApp();
  await open(page, 'FirstLaunch');
  const fill = async (values: Record<string, string>) => {
    for (const [id, value] of Object.entries(values)) await page.locator(`#${id}`).fill(value);
  };
  await fill({ first_regn_custid: '1023', first_mobile: '9845012345' });
  await tap(page, 'Register');
  await read(page, 'Enter valid details to register');
  // Only the ID is filled anew; the mobile number from the first try is still in its field.
  await fill({ first_regn_custid: '10234567' });
  await tap(page, 'Register');
  await onScreen(page, 'RegisterOTP');
  await enterOtp(page, '00000000', 'Submit');
  await read(page, /Incorrect OTP/);
  await enterOtp(page, undefined, 'Submit');
  await onScreen(page, 'DebitCardValidation');

  await open(page, 'FirstLaunch');
  // The spaces around the customer ID must not keep the login from succeeding.
  await fill({ first_custid: ' 10234567 ', first_pin: '135790' });
  await tap(page, 'Log in');
  await onScreen(page, 'LandingPage');
  await expect(page.locator('#landing_userImage')).toHaveAttribute('src', /^data:image/);
});

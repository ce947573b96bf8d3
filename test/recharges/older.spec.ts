/*
 * Takes one television recharge from an empty form through OTP and TPIN to the success page, then
 * saves it as a favourite and starts again from there. The favourite depends on the payment before
 * it, so the steps can't be reordered.
 */
import { demoUser, expect, receivedOtp, requestsTo, test } from '../desk.ts';
import { logIn, open, read, tap } from '../hands.ts';

test('the older television recharge is confirmed with OTP and TPIN, and fills its form from a favourite', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'RechargeAuth');
  await logIn(page);
  await page.evaluate(() => {
    // One account may no longer be debited, which has to happen before the form builds its choice
    // of accounts.
    Qzr.AccountList.find(({ Flg }) => Flg === 'CA')!.DebitEnabled = 'N';
  });
  // No menu leads there.
  const openForm = async () => {
    await open(page, 'DTHRecharge');
    await expect(page.locator('#payingAccount option')).toHaveCount(3);
  };
  await openForm();
  await tap(page, 'Proceed');
  // An array here checks number and order too, so the empty form must show exactly these four
  // messages.
  await expect(page.getByRole('alert')).toHaveText([
    'Please select an account.',
    'Please select operator name.',
    'Please enter the valid DTH account number.',
    'Please enter recharge amount.',
  ]);
  await page.getByLabel('Pay from').selectOption('50100087654321');
  await page.getByLabel('Operator').selectOption('Akash Television');
  await page.getByLabel('DTH Account Number').fill('1234567890');
  await page.getByLabel('Amount').fill('250');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('Akash Television');
  await tap(page, 'Confirm');
  await page.getByLabel('OTP', { exact: true }).fill(await receivedOtp(page));
  await page.getByLabel('TPIN').fill('2468');
  await tap(page, 'Submit');
  await expect(page.getByRole('heading', { name: 'Payment Successful' })).toBeVisible();
  // The request carries the operator as AKASH and not under the name on the form, and the typed
  // 250 as 250.00. Fields that don't apply to television are sent as NA.
  expect(sent).toMatchObject([
    {
      twoFactorAuthReq: {
        FromAcc: '50100087654321',
        FromAccType: 'SB',
        OperatorName: 'AKASH',
        RchMobileNo: '1234567890',
        CircleId: 'NA',
        RchType: 'NA',
        RchAmt: '250.00',
      },
    },
  ]);
  await tap(page, 'Add to favourites');
  await page.getByLabel('Nickname').fill('Television');
  await page.getByRole('button', { name: 'Save' }).click();
  await read(page, 'Saved to your favourites.');

  await open(page, 'Favourites');
  await tap(page, /^Television/);
  await expect(page.getByLabel('DTH Account Number')).toHaveValue('1234567890');
  await expect(page.getByLabel('Amount')).toHaveValue('250.00');
  await tap(page, 'Proceed');
  // No account was chosen this time, so it must have come from the favourite as well.
  await expect(page.locator('#orderRows')).toContainText('50100087654321');
});

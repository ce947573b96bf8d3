import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { authorise, isReady, logIn, open, read, tap } from '../hands.ts';

test('a government payment is locked before it is authorised, and leaves the list with that', async ({
  desk,
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  const locks = requestsTo(page, 'PFMSBatchLockRequest');
  await logIn(page);
  await open(page, 'Services');
  await isReady(page);
  await tap(page, /^Authorise government payments/);
  const showPayments = async () => {
    await expect(page.locator('#FromAccRow .swiper-slide-active')).toBeVisible();
    await isReady(page);
    await tap(page, 'Show payments');
  };
  await showPayments();
  const batches = page.locator('#batches_list_div .list-row');
  await expect(batches).toHaveCount(3);

  await batches.filter({ hasText: 'Locked' }).locator('.list-row-main').click();
  await tap(page, 'Confirm');
  await read(page, "This payment isn't waiting for approval any more.");
  await page.evaluate(() => backPressed());

  await batches.filter({ hasText: 'Pending' }).locator('.list-row-main').click();
  const deviceId = await page.evaluate(() => fernlight.plugin.deviceId());
  const errorMessage = 'Somebody else is working on this payment.';
  desk.bank.orderFault(deviceId, 'PFMSBatchLockRequest', {
    body: { statusCode: '1', errorCode: 'VYL-ACTIONS-INFO', errorMessage },
  });
  await tap(page, 'Confirm');
  await read(page, errorMessage);
  await tap(page, 'Confirm');
  await expect(page.getByRole('heading', { name: 'Authorise' })).toBeVisible();
  await isReady(page);
  await page.evaluate(() => backPressed());
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Payment authorised' })).toBeVisible();
  // One was refused.
  expect(locks).toHaveLength(2);

  await tap(page, 'View transactions');
  await expect(page.getByText('Lakshmi Stationers')).toBeVisible();
  await page.evaluate(() => backPressed());
  await showPayments();
  await expect(batches).toHaveCount(2);
});

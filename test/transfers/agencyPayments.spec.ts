/*
 * Follows government payments in a browser from the list through the lock and the authorisation
 * until one has left the list. The locks array keeps growing while the page is used, so each
 * expected length is a running total of the lock requests so far. The steps therefore can't be
 * reordered without changing those numbers.
 */
import { answered, demoUser, expect, requestsTo, test } from '../desk.ts';
import { authorise, isReady, logIn, open, pressBack, read, tap } from '../hands.ts';

test('a government payment is locked before it is authorised, and leaves the list with that', async ({
  openApp,
  desk,
}, { testId }) => {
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
  await expect(batches).toHaveCount(4);
  await batches.nth(3).getByRole('button', { name: 'View Transaction' }).click();
  await expect(page.locator('#transactions_list_div .list-row')).toHaveText([
    /Lakshmi.*45.30/,
    /Ravi.*30.20/,
  ]);
  await pressBack(page);

  // Either payment gets as far as Confirm, and that is where its lock is requested and refused.
  // These are the first two entries in locks.
  for (const status of ['Expired', 'Locked']) {
    await batches.filter({ hasText: status }).locator('.list-row-main').click();
    await tap(page, 'Confirm');
    await read(page, 'This payment has expired, or somebody else is working on it.');
    await page.evaluate(() => backPressed());
  }

  // The amount picks the row, so it must occur in one row only: Playwright refuses to click when a
  // locator matches several elements.
  const confirm = async (amount = '₹120.00') => {
    await batches.filter({ hasText: amount }).locator('.list-row-main').click();
    await tap(page, 'Confirm');
    await expect(page.getByRole('heading', { name: 'Authorise' })).toBeVisible();
    await isReady(page);
  };
  await confirm();
  await page.evaluate(() => backPressed());
  // Confirming the same payment again sends no further lock request: two refusals and one lock for
  // ₹120.00 make three.
  await tap(page, 'Confirm');
  await expect(page.getByRole('heading', { name: 'Authorise' })).toBeVisible();
  // Two were refused.
  expect(locks).toHaveLength(3);
  // Each payment has a lock of its own.
  await page.evaluate(() => backPressed());
  await pressBack(page);
  await confirm('₹60.00');
  expect(locks).toHaveLength(4);

  // A customer who was interrupted still holds the lock.
  await page.evaluate(() => fernlight.app.callinitPRMSEPA());
  await showPayments();
  await batches.nth(3).getByRole('button', { name: 'View Transaction' }).click();
  await pressBack(page);
  await confirm();
  // This answer refuses the first authorisation. The payment has to stay in the list, because
  // confirm() looks for its row again after the restart.
  const refusal = answered({ FinalResponse: { statusCode: '1' } });
  desk.bank.orderFault(testId, 'PFMSAuthorizeThreeFactorAuth', refusal);
  await authorise(page);
  await tap(page, 'Done');
  await page.evaluate(() => fernlight.app.callinitPRMSEPA());
  await showPayments();
  await confirm();
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Payment authorised' })).toBeVisible();

  await tap(page, 'View transactions');
  await expect(page.getByText('Lakshmi Stationers')).toBeVisible();
  await page.evaluate(() => backPressed());
  await showPayments();
  // Four payments at the start less the one authorised leaves three.
  await expect(batches).toHaveCount(3);
});

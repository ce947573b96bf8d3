/*
 * Covers what follows an authorised transfer: the receipt, the offer to keep it as a favourite,
 * and the answers that report a failure or leave the outcome open. transfer() repeats the way from
 * the form to authorisation and returns without looking at the result, so each test checks the
 * outcome itself. Where the bank's answer matters, a fault is ordered before transfer() is called,
 * because the request goes out inside it.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { authorise, logIn, onScreen, read, tap, turnTo } from '../hands.ts';
import { openForm } from './form.ts';

/** Pays from the last of these accounts, which follow the first. */
async function transfer(page: Page, amount: string, ...payers: string[]): Promise<void> {
  await openForm(page);
  // Without payers nothing is turned and the first account pays.
  for (const payer of payers) await turnTo(page, 'fromAccount', payer);
  await page.locator('#amt_Within').fill(amount);
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await authorise(page);
}

test('a transfer can be shared and saved; the same one is not offered as a favourite again', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await page.evaluate(() => fernlight.util.store('AUTOREADFUNCTION', 'N'));
  const receipts = requestsTo(page, 'DownloadShareInit');
  await logIn(page);
  const add = page.getByRole('button', { name: 'Add to favourites' });
  await transfer(page, '100');
  await add.click();
  await page.getByLabel('Nickname').fill('Rent');
  await tap(page, 'Save');
  await read(page, 'Saved to your favourites.');
  await expect(add).toBeHidden();
  await tap(page, 'Share');
  await expect.poll(() => receipts).toHaveLength(1);
  expect(receipts[0]).toMatchObject({
    Type: 'S',
    TranscationType: 'W',
    RequestTxnObj: { amount: '100', payeeName: 'Self' },
    Request3FResponse: {
      status: expect.stringMatching(/^success/i),
      transUrnNo: expect.stringMatching(/^MAVR/),
    },
  });

  // Same accounts and amount as the saved favourite, so the offer is gone; 101 instead of 100
  // below brings it back. The heading comes first, since a hidden button proves nothing before the
  // result is shown.
  await transfer(page, '100');
  await expect(page.getByRole('heading', { name: 'Payment Successful' })).toBeVisible();
  await expect(add).toBeHidden();
  await transfer(page, '101');
  await add.click();
  await page.getByLabel('Nickname').fill('Rent');
  await tap(page, 'Save');
  await read(page, 'You already have a favourite with this nickname. Please choose another.');
  await expect(page.getByLabel('Nickname')).toHaveValue('Rent');
});

test('a refusal after MPIN and OTP shows the old balance; without a clear answer nobody pays twice', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await page.evaluate(() => fernlight.util.store('AUTOREADFUNCTION', 'N'));
  // loginResponse says that the credentials were accepted, so the test varies the transfer's own
  // part alone.
  const answer = (transferresponse: object) => {
    const body = { threeFactorAuthRes: { loginResponse: { status: 'true' }, transferresponse } };
    desk.bank.orderFault(testId, 'ThreeFactorAuth_ValidateTransaction', { body });
  };
  await logIn(page);
  // Set up after logIn, so an account request made by the login isn't counted.
  const refreshes = requestsTo(page, 'Customer360');
  answer({ status: 'failure', error: 'transfer failed', transUrnNo: 'MAVR7' });
  await transfer(page, '100');
  await expect(page.getByRole('heading', { name: 'Payment Failed' })).toBeVisible();
  await expect(page.locator('#result_rows')).toContainText('₹ 1,000.00');
  await expect(page.getByRole('button', { name: 'Share' })).toBeHidden();
  // A clear refusal moved no money: the old ₹ 1,000.00 stands and the accounts aren't fetched
  // again.
  expect(refreshes).toHaveLength(0);

  const menu = page.locator('.pt-page-current #scr_TransferMenu_main');
  answer({ status: 'failure', error: 'Your account is frozen.' });
  await transfer(page, '100');
  await read(page, 'Your account is frozen.');
  await expect(menu).toBeVisible();
  // Neither success nor failure. The money may have gone, so the page leads to the history and
  // fetches the accounts once, instead of offering another try. Paying from the third account
  // shows that the history opens at the payer and not at the first one.
  answer({});
  await transfer(page, '100', '50100087654321', '50200011223344');
  await read(page, /don't know the outcome yet/);
  await onScreen(page, 'TransferHistory');
  await expect(page.locator('#acc_savingss_row .swiper-slide-active')).toContainText('50200011223344');
  await expect.poll(() => refreshes.length).toBe(1);

  // The same if the bank has switched off the page that would show it.
  await page.evaluate(() => Qzr.blocklistpage.push('TransferHistory'));
  answer({});
  await transfer(page, '100');
  await read(page, /don't know the outcome yet/);
  await read(page, /unavailable/);
  await onScreen(page, 'LandingPage');
});

test('a customer with ten favourites removes one before saving another', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await page.evaluate(() => fernlight.util.store('AUTOREADFUNCTION', 'N'));
  const deleted = requestsTo(page, 'Favorite_Delete');
  await logIn(page);
  // The index ties the fields together: place 7 has favid 7, the nickname Saved 7 and the number
  // 9845012347, and the deletion must name that same favid.
  const tbMbFavourite = Array.from({ length: 10 }, (_, index) => ({
    custid: '76543201',
    favid: String(index),
    nickname: `Saved ${index}`,
    moduletype: 'RCHGMOBILE',
    toaccount: 'Vayu Mobile',
    field2: `984501234${index}`,
    amount: '50',
  }));
  desk.bank.orderFault(testId, 'Favorite_Query', { body: { tbMbFavourite } });
  await transfer(page, '100');
  await tap(page, 'Add to favourites');
  await read(page, /Do you want to remove one/);
  await page.getByRole('button', { name: /Vayu Mobile, 9845012347/ }).click();
  await read(page, 'Do you want to remove “Saved 7, Vayu Mobile, 9845012347” from your favourites?');
  await expect.poll(() => deleted).toEqual([{ tbMbFavourite: { custid: '76543201', favid: '7' } }]);
  await tap(page, 'Close');
  await tap(page, 'Add to favourites');
  await expect(page.getByLabel('Nickname')).toBeVisible();
});

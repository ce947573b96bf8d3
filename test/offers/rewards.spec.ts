/*
 * Checks the two ways to reward points: the bank's own statement, with its three types and its
 * empty or failed answers, and the partner's page, which opens after an exchange of tokens. Both
 * tests record the requests that the app sends, because what is asked for, or not asked for at
 * all, matters as much as what is shown.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, requestsTo, test, unwrap } from '../desk.ts';
import { logIn, onScreen, openFromServices, partnerPage, read, tap } from '../hands.ts';

test('reward points are shown at once, or for a valid period', async ({ desk, openApp }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const sent = requestsTo(page, 'ZerinRewards');
  // Looks up the latest request at the moment it is called, not when it is defined.
  const request = () => unwrap(sent).at(-1);
  await openFromServices(page, 'Reward points', 'ZerinRewards');
  const type = page.locator('#statementType');
  await type.selectOption('Account Summary');
  // The balance is what was earned less what was redeemed: 1060 - 500 = 560.
  await expect(page.locator('#points')).toHaveText('Earned1060Redeemed500Points balance560');
  expect(request()).toMatchObject({ SERVICE_ID: '0010', CustID: '76543201', Option: 1 });
  desk.bank.orderFault(testId, 'ZerinRewards', 'unreachable');
  await type.selectOption('Mini Statement');
  await read(page, /Unable to connect/);
  await tap(page, 'Try again');
  await expect(page.getByText('Train tickets')).toBeVisible();
  // The summary's figures have to go when another type is chosen, or they would seem to belong to
  // the new list.
  await expect(page.locator('#points')).toBeEmpty();

  // The bank reports an empty statement in two ways, as a text in an ordinary answer or as an
  // error code. Both must show the same words, with no message to close.
  const none = { body: { OMBRINMOBRES: { Response: 'No Record Found' } } };
  for (const [fault, kind] of [
    [none, 'Account Summary'],
    [{ code: 'VYL_FM_EX_038' }, 'Mini Statement'],
  ] as const) {
    desk.bank.orderFault(testId, 'ZerinRewards', fault);
    await type.selectOption(kind);
    await expect(page.getByRole('status').getByText('No points to show')).toBeVisible();
    await expect(page.locator('#points')).toBeEmpty();
  }
  await type.selectOption('Mini Statement');
  await expect(page.getByText('Train tickets')).toBeVisible();
  // This type waits for a period, so the rows of the previous one disappear before anything new is
  // requested.
  await type.selectOption('Account Statement');
  await expect(page.getByText('Train tickets')).toBeHidden();
  // The last 30 days.
  await tap(page, 'Show statement');
  await expect(page.getByText('Voucher')).toBeVisible();
  await expect(page.getByRole('status').filter({ hasText: /^\d found$/ })).toBeAttached();
  await expect(page.getByText('Train tickets')).toBeHidden();
  const before = sent.length;
  // The value is set without any typing, so no input event tells the app of it. The dates count
  // because they are read when the statement is asked for.
  const write = (id: string, day: string) =>
    page.locator(id).evaluate((field: HTMLInputElement, text) => (field.value = text), day);
  await write('#FromDate', '02-Jan-2024');
  await write('#ToDate', '01-Jan-2024');
  await tap(page, 'Show statement');
  await read(page, 'FromDate can not be greater than ToDate.');
  // The app refuses a period that ends before it begins by itself, without sending a request.
  expect(sent).toHaveLength(before);
  // The same day at both ends is a valid period.
  await write('#ToDate', '02-Jan-2024');
  await tap(page, 'Show statement');
  await expect(page.getByText('No points to show')).toBeVisible();
  expect(request()).toMatchObject({ Option: 3, FromDate: '02-Jan-2024', ToDate: '02-Jan-2024' });
  await tap(page, 'Back');
  await onScreen(page, 'Services');
});

const open = (page: Page, label: string) => page.evaluate((name) => fernlight.app.launchMenu(name), label);

test('the rewards open for a customer known to the partner', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'LoyltyRewardzWrapper');
  await logIn(page);
  await page.evaluate(() => {
    // The number is given with 91 in front, 12 digits in all. The request below must carry only
    // the last 10.
    Qzr.custDetails.mobNo = '919845012345';
  });
  await open(page, 'Rewards');
  await expect(partnerPage(page).getByRole('heading', { name: 'Rewards' })).toBeVisible();
  // The partner's page gets the second token. The first one only serves to ask for it, as the
  // second request shows below.
  await expect(page.locator('iframe')).toHaveAttribute('src', /\?sso_token=second$/);
  // The tokens aren't kept anywhere.
  const kept = await page.evaluate(() => JSON.stringify(fernlight.data.scrdata));
  expect(kept).not.toMatch(/first|second/);
  expect(sent[1].LoyltyRequest).toEqual({
    InterfaceId: 'LoyltyRewardz_ValidateCustomer',
    EMAIL_ID: 'asha.rao@example.com',
    MOB_NO: '9845012345',
    USER_ID: '76543201',
    ACCESS_TOKEN: 'first',
  });
});

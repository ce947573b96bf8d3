/*
 * Checks what a customer can reach from the login screen before logging in, and what stops them.
 * The tests click the visible buttons, and go through the page's globals where a condition has to
 * be set up or a stored value read. Replies of the bank are replaced with orderFault under the
 * test's own id, before the step that asks for them. Returning to the login screen and waiting for
 * it separates one service from the next.
 */
import type { Page } from '@playwright/test';
import { bank } from '../../src/appconfig/bank.ts';
import { demoUser, expect, onPhone, test } from '../desk.ts';
import { logIn, onScreen, read, tap } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';
import { letPaymentWait, waitingPayment } from '../upi/home.ts';

/**
 * The search stays inside the navigation because a string name matches any part of a button's
 * name, so a button elsewhere could match too.
 */
const service = (page: Page, name: string) =>
  page.getByRole('navigation', { name: 'Without logging in' }).getByRole('button', { name });

test('services open from the login screen', async ({ openApp, page }) => {
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  // The third value tells whether opening the service drops the waiting payment: after Scan & Pay
  // waitingPayment gives undefined, after Locator the payment is still there.
  for (const [name, screen, isOtherPayment] of [
    ['Scan & Pay', 'UPI_QRScanner', true],
    ['FASTag', 'PreFASTagOTP', true],
    ['Locator', 'LocatorMenu', false],
    ['More', 'ContactUs_New', false],
  ] as const) {
    await addScreen(page, screen);
    // Each round needs a payment of its own, since the services marked true leave none behind.
    await letPaymentWait(page);
    await service(page, name).click();
    await expect(page.locator(`.pt-page-current #scr_${screen}_main`)).toBeVisible();
    // A customer who only looks something up still wants to pay.
    expect((await waitingPayment(page)) === undefined, name).toBe(isOtherPayment);
    await launch(page, 'Login');
    await onScreen(page, 'Login');
  }
  await tap(page, 'Privacy policy');
  await tap(page, 'WhatsApp');
  await expect
    .poll(() => onPhone(page, (phone) => phone.opened))
    .toEqual(['https://www.example.com/privacy', `${bank.chatNumber}: Hi`]);
  // Not every phone has the chat.
  await onPhone(page, (phone) => {
    // This replacement reports failure through the callback that the request itself names, so the
    // second tap on WhatsApp ends in the message.
    globalThis.Android.openWhatsApp = (request) => {
      phone.callApp(JSON.parse(String(request)).failureCallback, {});
      return '';
    };
  });
  await tap(page, 'WhatsApp');
  await read(page, 'Please try again later');
});

test('billers are fetched for the selected user, unless the bank has closed the service', async ({
  openApp,
  page,
}) => {
  await openApp({ users: `${demoUser},20456789:Ravi` });
  await onScreen(page, 'Login');
  await page.evaluate(() => {
    // Both fetch functions are replaced by one that only stores its arguments, so asked holds
    // those of the latest call.
    const fetched = (...asked: string[]) => Object.assign(globalThis, { asked });
    Object.assign(fernlight.app, { fetchDIZBiller: fetched });
    Object.assign(fernlight.app.common, { fetchDIZBillerCategoryCommon: fetched });
    Qzr.blocklistpage = ['MobileRecharge'];
    Qzr.blocklistmsg = ['No recharges today.'];
  });
  // Gives the arguments of the latest fetch followed by the two stored user ids; without a fetch,
  // asked falls back to an empty list.
  const prepared = () =>
    page.evaluate(() => {
      const { asked = [] } = globalThis as { asked?: string[] };
      return [...asked, fernlight.plugin.retrieve('USERID'), Qzr.prelogin.custId];
    });
  const users = page.getByRole('region', { name: 'Users of this phone' });
  // The index counts from zero, so this dot selects the second user, Ravi.
  await users.locator('.swiper-pagination-bullet').nth(1).click();
  await expect(users.locator('.swiper-slide-active')).toContainText('Ravi');
  await onScreen(page, 'Login');

  await service(page, 'Recharge').click();
  await read(page, 'No recharges today.');
  // Two values are just the ids, which shows that the blocked service fetched nothing.
  expect(await prepared()).toHaveLength(2);

  await service(page, 'Bills').click();
  await expect.poll(() => prepared()).toEqual(['Pre_InstantBillPayment', '20456789', '20456789']);
  await page.evaluate(() => {
    Qzr.blocklistpage = [];
  });
  await service(page, 'Recharge').click();
  // Recharge passes two arguments, and the slice cuts off the ids behind them.
  expect((await prepared()).slice(0, 2)).toEqual(['Mobile Prepaid', 'Pre_mobileRecharge']);
});

test('no service opens from a phone that the bank has de-registered', async ({ desk, openApp, page }, {
  testId,
}) => {
  const errorMessage = 'This phone was removed from your profile.';
  // With this code, the customer may still log in.
  const body = { status: 'failure', statusCode: '2', errorMessage };
  desk.bank.orderFault(testId, 'PreLoginRegnDeregisteredDeviceCheck', { body });
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  const services = page
    .getByRole('navigation', { name: 'Without logging in' })
    .getByRole('button')
    // The chat is open to everybody.
    .filter({ hasNotText: 'WhatsApp' });
  // The call to all() takes the buttons present at that moment without waiting, so the login
  // screen must be open first.
  for (const one of [
    ...(await services.all()),
    page.getByRole('button', { name: 'with your fingerprint' }),
    page.getByRole('button', { name: 'Contact us' }),
  ]) {
    await one.click();
    await read(page, errorMessage);
  }
  await logIn(page);
});

test("the first screen leads to the bank's contacts, whatever the login screen knows about a phone", async ({
  openApp,
  page,
}) => {
  await openApp();
  await page.evaluate(() => {
    const path = './src/screens/login/shared/gate.ts';
    // The app's own loader gives the module instance that is already running, so the changed
    // obstacle is the one the app sees. The import is only a type and loads nothing.
    const { gate } = loader.modules[path] as typeof import('../../src/screens/login/shared/gate.ts');
    gate.obstacle = 'This phone was removed from your profile.';
  });
  await page.getByRole('button', { name: 'Contact us' }).click();
  await onScreen(page, 'ContactUs');
});

test('insurances open if the bank has any', async ({ desk, openApp, page }, { testId }) => {
  // The two replies are used in the order in which they are set: the first request gets the empty
  // list and the message, the second gets Health and opens the menu.
  desk.bank.orderFault(testId, 'URLMaintenance', { body: { Status: '0', Response: [] } });
  desk.bank.orderFault(testId, 'URLMaintenance', {
    body: { Status: '0', Response: [{ Subcategory: 'Health' }] },
  });
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await page.evaluate(() => fernlight.app.preLoginInsurance());
  await read(page, /No Insurance are available at the moment\./);
  await page.evaluate(() => fernlight.app.preLoginInsurance());
  await onScreen(page, 'InsuranceMenu');
  await expect(page.getByText('Health')).toBeVisible();
});

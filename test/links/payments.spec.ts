/*
 * These browser tests hand the app payment links from other apps at awkward moments: while it
 * starts, before a login, or while a page, a message, a service or another payment is still busy.
 * payShop() sends the link, the customer logs in where needed, and UPI_SendMoney shows the amount.
 * hold() and the answers ordered from the bank fix the timing, so they have to be set up before
 * the request that they concern. Payments differ in their amounts, which tells the tests which one
 * is on show.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, onPhone, test } from '../desk.ts';
import { logIn, onScreen, open, pressBack, read, tap, typeLoginPin } from '../hands.ts';
import { waitingPayment } from '../upi/home.ts';

const payShop = (page: Page) =>
  onPhone(page, (phone) => phone.openIntent('upi://pay?pa=shop@mavro&pn=Shop&am=10'));

/** Keeps the next request to a service from the bank until the answer is called. */
async function hold(page: Page, service: string): Promise<() => void> {
  // The promise runs its callback at once, so the real function has replaced this empty one before
  // hold() returns.
  let release = () => {};
  const isReleased = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route('**/middleware', async (route) => {
    // Other services pass without waiting. Once released, the promise stays resolved, so later
    // requests to the same service pass as well.
    if (route.request().postDataJSON()?.fernlightHeader?.interfaceId === service) await isReleased;
    // Unlike continue(), fallback() leaves the request to routes that were registered earlier, so
    // several holds can stand on one page.
    await route.fallback();
  });
  return release;
}

test('a payment that starts the app is there to be seen, and goes on after the login', async ({
  desk,
  page,
}, { testId }) => {
  // Without the list of promotions the app stays on its first screen, and the payment arrives in
  // the middle of the start.
  const release = await hold(page, 'FetchPromotionList');
  await page.goto(`${desk.address}/?${new URLSearchParams({ phone: testId, users: demoUser })}`);
  await page.locator('#scr_SignUp_main').waitFor();
  await payShop(page);
  release();
  await onScreen(page, 'UPI_PaymentDetails');
  // The screen could be there and still be hidden behind the phone's splash, so that has to be
  // gone too.
  await expect.poll(() => onPhone(page, (phone) => phone.splash)).toBe(false);
  await page.getByRole('button', { name: 'Log in and pay' }).click();
  await onScreen(page, 'Login');
  // After being refused something else, or looking something up, the customer finds it again.
  const refusal = { statusCode: '1', errorCode: 'VYL-ACTIONS-INFO', errorMessage: 'No toll tags today.' };
  desk.bank.orderFault(testId, 'PreFasTagInitService', { body: { PreFastagRes: refusal } });
  await tap(page, 'FASTag');
  await read(page, refusal.errorMessage);
  await tap(page, 'More');
  await onScreen(page, 'ContactUs_New');
  // Going back leads to the payment and not to the login, so the detour hasn't cost the customer
  // anything.
  await pressBack(page);
  await onScreen(page, 'UPI_PaymentDetails');
  await tap(page, 'Log in and pay');
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await onScreen(page, 'UPI_SendMoney');
});

test('a payment that the bank has closed is given up, and the login is there', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  // The value N closes the payment page for this phone, and the message is what the customer
  // should read.
  const BlockOutParam = [
    { PARAM_NAME: 'UPI_PaymentDetails', PARAM_VALUE: 'N', MESSAGE: 'UPI is back tomorrow.' },
  ];
  desk.bank.orderFault(testId, 'PreLoginConsolidateService', {
    body: { AppDetailsRes: { status: 'success', BlockOutParam } },
  });
  const release = await hold(page, 'FetchPromotionList');
  // Not awaited yet, because the payment has to come while the app is still starting. The promise
  // is awaited after the release.
  const opened = openApp({ users: demoUser });
  await page.locator('#scr_SignUp_main').waitFor();
  await payShop(page);
  release();
  await opened;
  await read(page, 'UPI is back tomorrow.');
  await onScreen(page, 'Login');
  // A payment that comes on the login screen is refused in the same way as one during the start.
  await payShop(page);
  await read(page, 'UPI is back tomorrow.');
  // Going back asks about leaving the app, which shows that no page of the refused payment lies
  // beneath the login.
  await pressBack(page);
  await read(page, /^Press OK to exit/, 'Cancel');
  await typeLoginPin(page);
  await onScreen(page, 'LandingPage');
});

test('a payment keeps its own amount when it comes while an earlier one is still on show', async ({
  openApp,
  page,
}) => {
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await payShop(page);
  await onScreen(page, 'UPI_PaymentDetails');
  // Both steps run in one go, with nothing in between: the new payment has just come when the
  // customer confirms the earlier one. The form has to show 25.00 and not 10.00.
  await onPhone(page, (phone) => {
    phone.openIntent('upi://pay?pa=shop@mavro&pn=Shop&am=25');
    fernlight.app.upiPayDtl.PaymentConfirmation();
  });
  await expect(page.locator('.pt-page-current').getByLabel('Amount')).toHaveValue('25.00');
});

test('a payment that comes while the page for an earlier one opens is there to stay', async ({
  openApp,
  page,
}) => {
  await openApp({ users: demoUser });
  await logIn(page);
  // The second payment is sent while the page's HTML is being fetched, and the fetch only goes on
  // afterwards. So it always falls into the opening of the page for the first.
  await page.route('**/UPI_SendMoney_*.html', async (route) => {
    await onPhone(page, (phone) => phone.openIntent('upi://pay?pa=shop@mavro&pn=Shop&am=25'));
    await route.continue();
  });
  await payShop(page);
  await onScreen(page, 'UPI_SendMoney');
  const amount = page.locator('.pt-page-current').getByLabel('Amount');
  await expect(amount).toHaveValue('25.00');
  // The other app asks again while that page opens, too. It is the same payment.
  await expect.poll(() => waitingPayment(page)).toBeUndefined();
  // Checked again once nothing is waiting, because taking up the repeated payment must not reset
  // or change the form.
  await expect(amount).toHaveValue('25.00');
});

/** The phone needs a second to switch to the app. */
const arrival = (page: Page) => page.evaluate(() => new Promise((done) => setTimeout(done, 1200)));

test('a payment opens after what the customer has begun: a message, a service, or another payment', async ({
  openApp,
  page,
}) => {
  await openApp({ users: demoUser });
  await logIn(page);
  await page.evaluate(() => fernlight.util.displayMessage('PLQ-INFORMATION', 'Your payment is made.'));
  await payShop(page);
  await arrival(page);
  // More than a second later the dashboard is still there: the unread message holds the payment
  // back, and reading it lets the payment through.
  await onScreen(page, 'LandingPage');
  await read(page, 'Your payment is made.');
  await onScreen(page, 'UPI_SendMoney');

  await open(page, 'LandingPage');
  const showManuals = await hold(page, 'userManualpdfDownload');
  // The void keeps evaluate() from waiting for the menu, which can't finish while its service is
  // held.
  await page.evaluate(() => void fernlight.app.launchMenu('Manuals'));
  await payShop(page);
  await arrival(page);
  showManuals();
  await onScreen(page, 'UPI_SendMoney');

  // Waits for an account to be listed before going on, and for the page's movement to end, so that
  // the next tap meets a page at rest.
  const proceed = async () => {
    await expect(page.locator('.pt-page-current .chooser li').first()).toContainText('@qzr');
    await tap(page, 'Proceed');
    await page.locator('.arriving').waitFor({ state: 'detached' });
  };
  const request = (amount: number) =>
    onPhone(page, (phone, am) => phone.openIntent(`upi://pay?pa=shop@mavro&pn=Shop&am=${am}`), amount);
  await proceed();
  // "Confirm" is still there for a moment, but the customer has asked for the next payment.
  await request(20);
  await tap(page, 'Confirm');
  // The form shows the new amount, so the tap on "Confirm" didn't pay the earlier one.
  await expect(page.getByLabel('Amount')).toHaveValue('20.00');
  await proceed();
  const pay = await hold(page, 'UPIReqPay');
  const sent = page.waitForRequest((request) => !!request.postData()?.includes('UPIReqPay'));
  await tap(page, 'Confirm');
  await sent;
  // This payment comes while the one of 20 is being paid. Its form may only open after the
  // customer has seen the result and tapped "Done".
  await request(25);
  await arrival(page);
  pay();
  await expect(page.locator('.view[data-view=result]')).toContainText('Payment Successful');
  await tap(page, 'Done');
  await onScreen(page, 'UPI_SendMoney');
  await expect(page.getByLabel('Amount')).toHaveValue('25.00');

  // A code that the bank is slow to read doesn't take its place.
  await open(page, 'UPI_QRScanner');
  const readCode = await hold(page, 'UPIQRCodeParser');
  await onPhone(page, (phone) => phone.showCode('upi://pay?pa=stores@sagar&pn=Sagar Stores&am=250'));
  await request(30);
  await arrival(page);
  // The code for 250 is read only now, after the payment of 30 has arrived. The later request
  // wins, so the form shows 30.00.
  readCode();
  await onScreen(page, 'UPI_SendMoney');
  await expect(page.getByLabel('Amount')).toHaveValue('30.00');
});

// Each row holds a title, the fault of the session check and the screen to expect. A check without
// an answer proves nothing about the session, so the payment opens. A session that has ended leads
// to the page from before the login.
for (const [answer, fault, screen] of [
  ['a lost answer does not log the customer out', 'unreachable', 'UPI_SendMoney'],
  [
    'a session that the bank has ended ends before a payment',
    { code: 'VYL-SMS-EX-003', message: 'A valid session does not exist...' },
    'UPI_PaymentDetails',
  ],
] as const) {
  test(answer, async ({ desk, openApp, page }, { testId }) => {
    await openApp({ users: demoUser });
    await logIn(page);
    desk.bank.orderFault(testId, 'UPISessionCheck', fault);
    await payShop(page);
    await onScreen(page, screen);
  });
}

for (const [name, link, screen] of [
  ['payment', 'upi://pay?pa=shop@mavro&pn=Shop&am=10', 'UPI_SendMoney'],
  ['link', `https://a.example/?RedirectTo=${btoa('manageDevices')}`, 'ManageRegisteredDevices'],
]) {
  test(`a ${name} that comes between the PIN and the dashboard is not lost`, async ({ openApp, page }) => {
    await openApp({ users: demoUser });
    await onScreen(page, 'Login');
    // The preferences are asked for after the PIN and before the dashboard. Holding them keeps
    // that gap open until the payment or link has arrived.
    const release = await hold(page, 'GetNewUserPreferences');
    const asked = page.waitForRequest((sent) => !!sent.postData()?.includes('GetNewUserPreferences'));
    await typeLoginPin(page);
    await asked;
    await onPhone(page, (phone, address) => phone.openIntent(address), link);
    release();
    await onScreen(page, screen);
  });
}

test('a payment waits for a KYC that is due', async ({ desk, openApp, page }, { testId }) => {
  // Set before the login, which then leads to the KYC instead of the dashboard.
  desk.bank.phone(testId).customer.owesKyc = 'MANDATORY';
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await onScreen(page, 'Digital_ReKYC');
  await page.clock.install();
  await payShop(page);
  // Three seconds of the page's time pass, more than the phone needs to switch to the app, and the
  // KYC is still on show.
  await page.clock.runFor(3000);
  await onScreen(page, 'Digital_ReKYC');

  // Ends the KYC through the app's own module and opens the dashboard, where the waiting payment
  // is taken up without being sent again.
  await page.evaluate(() => {
    const path = './src/shell/session/afterLogin.ts';
    (loader.modules[path] as typeof import('../../src/shell/session/afterLogin.ts')).endReKyc();
    fernlight.util.launchScreen('LandingPage');
  });
  await onScreen(page, 'UPI_SendMoney');
});

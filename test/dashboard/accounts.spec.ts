import { credit } from '../../standin/bank/ledger.ts';
import { demoUser, expect, test } from '../desk.ts';
import { atHome, logIn, message, onScreen, open } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

test('balances are summed, hidden until the customer asks, and refreshed once after money has moved', async ({
  desk,
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const card = page.locator('.swiper-slide-active');
  const amount = card.locator('.amount');
  const showBalance = () => card.getByRole('button', { name: 'Show the balance' }).tap();
  await expect(amount).toHaveText('₹*****', { useInnerText: true });
  await showBalance();
  await expect(amount).toHaveText('₹1,700.50', { useInnerText: true });

  const phone = desk.bank.phone(await page.evaluate(() => fernlight.plugin.deviceId()));
  credit(phone.ledger, phone.ledger[0].number, 10_00, 'Gift');
  let refreshes = 0;
  page.on('request', (request) => {
    if (request.postData()?.includes('"interfaceId":"Customer360"')) refreshes += 1;
  });
  await addScreen(page, 'Transfer');
  await page.evaluate(() => Object.assign(globalThis, { isAmtDebited: true }));
  for (const _visit of ['first', 'second']) {
    await launch(page, 'Transfer');
    await onScreen(page, 'Transfer');
    await page.evaluate(() => fernlight.app.goHome());
    await atHome(page);
    await expect(amount).toHaveText('₹*****', { useInnerText: true });
    await showBalance();
    await expect(amount).toHaveText('₹1,710.50', { useInnerText: true });
  }
  expect(refreshes).toBe(1);
});

test('the dashboard works while new balances load, and their failure disturbs no other screen', async ({
  desk,
  openApp,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  let answer = (_isLost: boolean) => {};
  await page.route('**/*', async (route) => {
    if (!route.request().postData()?.includes('"interfaceId":"Customer360"')) return route.fallback();
    const isLost = await new Promise<boolean>((resolve) => {
      answer = resolve;
    });
    return isLost ? route.abort() : route.fallback();
  });
  const comeHome = async () => {
    await page.evaluate(() => {
      globalThis.isAmtDebited = true;
      Qzr.accounts.tot_loans_bal.INR = 1;
      fernlight.util.launchScreen('LandingPage', 10);
    });
    await atHome(page);
  };
  const answered = () => expect.poll(() => page.evaluate(() => fernlight.server.serverCallCounter)).toBe(0);

  await comeHome();
  const cards = page.locator('#landing_savings_row_main_div');
  const card = cards.locator('.swiper-slide-active');
  await cards.locator('.swiper-pagination-bullet').nth(2).tap();
  await expect(card).toContainText('Loans');
  await card.getByRole('button', { name: 'Show the balance' }).tap();
  await expect(card.locator('.amount')).toHaveText('₹1.00', { useInnerText: true });
  answer(false);
  await answered();
  await expect(card.locator('.amount')).toHaveText('₹3,50,000.00', { useInnerText: true });

  // The selected card stays, whatever cards appear or vanish beside it.
  await comeHome();
  await cards.locator('.swiper-pagination-bullet').nth(2).tap();
  await expect(card).toContainText('Loans');
  const { ledger } = desk.bank.phone(testId);
  ledger.splice(
    ledger.findIndex(({ kind }) => kind === 'TD'),
    1,
  );
  answer(false);
  await expect(cards.getByRole('button', { name: 'Open a fixed deposit' })).toHaveCount(1);
  await expect(card).toContainText('Loans');

  // A customer who opens the accounts at once sees the effect of the payment there.
  await page.evaluate(() => {
    Qzr.AccountList[0].BalAvailable = '1.00';
  });
  await comeHome();
  await page.getByRole('button', { name: 'View details' }).first().tap();
  await onScreen(page, 'MyAccounts');
  const balance = page.locator('#myAccounts_main_div .swiper-slide-active .amount');
  await expect(balance).toHaveText('₹1.00', { useInnerText: true });
  answer(false);
  await expect(balance).toHaveText('₹1,000.00', { useInnerText: true });

  await comeHome();
  await open(page, 'Settings');
  answer(true);
  await answered();
  await expect(message(page)).toBeHidden();
});

test('offers whose pictures load late push nothing away', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  let deliver = () => {};
  const delivery = new Promise<void>((resolve) => {
    deliver = resolve;
  });
  await page.route('**/offers/**', async (route) => {
    await delivery;
    await route.continue();
  });
  await logIn(page);
  const below = page.getByRole('button', { name: /^Cards and limits/ });
  const before = await below.boundingBox();
  deliver();
  await expect(page.locator('#promo_row_main_div .swiper-pagination-bullet')).toHaveCount(2);
  expect(await below.boundingBox()).toEqual(before);
});

test('the customer reads of a failed refresh once, and the next visit makes up for it', async ({
  desk,
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const deviceId = await page.evaluate(() => fernlight.plugin.deviceId());
  const { ledger } = desk.bank.phone(deviceId);
  credit(ledger, ledger[0].number, 10_00, 'Gift');
  const card = page.locator('.swiper-slide-active');
  const showBalance = () => card.getByRole('button', { name: 'Show the balance' }).tap();
  desk.bank.orderFault(deviceId, 'Customer360', 'unreachable');
  await page.evaluate(() => {
    globalThis.isAmtDebited = true;
    fernlight.util.launchScreen('LandingPage', 9);
  });
  await page.locator('#popup_ok').tap();
  await atHome(page);
  await showBalance();
  await expect(card.locator('.amount')).toHaveText('₹1,700.50', { useInnerText: true });

  await open(page, 'Settings');
  await page.evaluate(() => fernlight.app.goHome());
  await atHome(page);
  await showBalance();
  await expect(card.locator('.amount')).toHaveText('₹1,710.50', { useInnerText: true });
});

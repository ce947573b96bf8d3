/*
 * Follows the customer's balances from the bank's ledger to the dashboard and the account screens.
 * Tests change the ledger behind the app's back, make the app forget its balances or hold back the
 * answer, and then read the amounts on the cards. Since an amount on screen may be old or new, the
 * tests give the two different values and wait for the new one. Most start from a logged-in demo
 * user.
 */
import type { Page } from '@playwright/test';
import type * as list from '../../src/shell/accounts/list.ts';
import { credit } from '../../standin/bank/ledger.ts';
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import {
  atHome,
  authorise,
  fillById,
  isAnswered,
  logIn,
  message,
  onScreen,
  open,
  openGroup,
  read,
  seeTitle,
  tap,
} from '../hands.ts';

/**
 * Ends with the authorisation and doesn't wait for the outcome, so the caller has to look for the
 * result.
 */
async function transfer(page: Page): Promise<void> {
  await open(page, 'TransferOwnAcc');
  await fillById(page, { amt_Within: '10.00', desc_Within: 'Rent' });
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await authorise(page);
}

async function goHome(page: Page): Promise<void> {
  await page.evaluate(() => fernlight.app.goHome());
  await atHome(page);
}

/** Something may have moved money, such as a partner's page. */
const outdateBalances = (page: Page) =>
  page.evaluate(() => (loader.modules['./src/shell/accounts/list.ts'] as typeof list).accounts.forget());

test('balances are summed, hidden until the customer asks, and current after a payment', async ({
  desk,
  openApp,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const card = page.locator('.swiper-slide-active');
  const amount = card.locator('.amount');
  const showBalance = () => card.getByRole('button', { name: 'Show the balance' }).tap();
  // The inner text leaves out what is hidden by styles, so this compares what the customer can
  // read.
  await expect(amount).toHaveText('₹*****', { useInnerText: true });
  await showBalance();
  await expect(amount).toHaveText('₹1,700.50', { useInnerText: true });
  await card.getByRole('button', { name: 'Hide the balance' }).tap();
  await expect(amount).toHaveText('₹*****', { useInnerText: true });

  // Counting starts after the login, whose own request would otherwise be included.
  const refreshes = requestsTo(page, 'Customer360');
  await transfer(page);
  await seeTitle(page, 'Payment Successful');
  await expect.poll(() => refreshes.length).toBe(1);
  // The credit must come after this answer. If it came earlier, the refresh could already contain
  // it, and the return home would prove nothing.
  await isAnswered(page);
  // The bank may post a payment after it has answered the order.
  const { ledger } = desk.bank.phone(testId);
  // The ledger counts in hundredths: 10_00 is ₹10.00, which takes the sum from 1,700.50 to
  // 1,710.50. The transfer itself went between the customer's own accounts and left the sum as it
  // was.
  credit(ledger, ledger[0].number, 10_00, 'Gift');
  await goHome(page);
  await expect(amount).toHaveText('₹*****', { useInnerText: true });
  await showBalance();
  await expect(amount).toHaveText('₹1,710.50', { useInnerText: true });
  await open(page, 'Settings');
  await goHome(page);
  // One request after the payment and one on the first return home. The second return finds
  // current balances and asks for nothing.
  expect(refreshes).toHaveLength(2);
});

test('the dashboard works while new balances load, and their failure disturbs no other screen', async ({
  desk,
  openApp,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  // Settles all the requests held so far: true loses them, false lets them go on to the bank.
  let answer = (_isLost: boolean) => {};
  await page.route('**/*', async (route) => {
    if (!route.request().postData()?.includes('"interfaceId":"Customer360"')) return route.fallback();
    const isLost = await new Promise<boolean>((resolve) => {
      const answerEarlier = answer;
      // Each held request wraps the earlier function, so one call releases them all. Releasing an
      // old request again does nothing, because its promise is already settled.
      answer = (isLost) => {
        answerEarlier(isLost);
        resolve(isLost);
      };
    });
    return isLost ? route.abort() : route.fallback();
  });
  // Forgetting the balances makes the dashboard ask again, and the loan total of 1 marks the old
  // state: ₹1.00 on the card means that the answer is still out, ₹3,50,000.00 that it has arrived.
  const comeHome = async () => {
    await outdateBalances(page);
    await page.evaluate(() => {
      Qzr.accounts.tot_loans_bal.INR = 1;
      fernlight.util.launchScreen('LandingPage', 10);
    });
    await atHome(page);
  };

  await comeHome();
  const cards = page.locator('#landing_savings_row_main_div');
  const card = cards.locator('.swiper-slide-active');
  await cards.locator('.swiper-pagination-bullet').nth(2).tap();
  await expect(card).toContainText('Loans');
  await card.getByRole('button', { name: 'Show the balance' }).tap();
  await expect(card.locator('.amount')).toHaveText('₹1.00', { useInnerText: true });
  answer(false);
  await isAnswered(page);
  await expect(card.locator('.amount')).toHaveText('₹3,50,000.00', { useInnerText: true });

  // The selected card stays, whatever cards appear or vanish beside it.
  await comeHome();
  await cards.locator('.swiper-pagination-bullet').nth(2).tap();
  await expect(card).toContainText('Loans');
  const { ledger } = desk.bank.phone(testId);
  // The ledger must hold such a deposit. Without one, findIndex gives -1, and splice would take
  // away the last account instead.
  ledger.splice(
    ledger.findIndex(({ kind }) => kind === 'TD'),
    1,
  );
  answer(false);
  // This offer appears only once the new balances are drawn, so the check of the selected card
  // after it can't pass on the old cards.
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
  // The accounts are already open when the answer arrives, so the amount has to change in place,
  // from the marker of ₹1.00 to the bank's value.
  answer(false);
  await expect(balance).toHaveText('₹1,000.00', { useInnerText: true });

  await comeHome();
  await open(page, 'Settings');
  answer(true);
  // Waits until the lost request is over. Otherwise the message could be absent merely because it
  // had not come yet.
  await isAnswered(page);
  await expect(message(page)).toBeHidden();
});

test('offers whose pictures load late push nothing away', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  let deliver = () => {};
  // The promise runs its function at once, so deliver is the real one before any picture is
  // requested. One call lets all the pictures through.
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
  // Compares position and size, so the place for the offers must be reserved before they load.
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
  // An answer with an empty body counts as a failed refresh. It must be ordered before the
  // balances are forgotten, so that the next request meets it.
  desk.bank.orderFault(deviceId, 'Customer360', { body: {} });
  await outdateBalances(page);
  await page.evaluate(() => fernlight.util.launchScreen('LandingPage', 9));
  await read(page, /may be out of date/);
  await atHome(page);
  await showBalance();
  // The old sum stays on show although the bank already has ₹10.00 more. The next visit brings the
  // 1,710.50.
  await expect(card.locator('.amount')).toHaveText('₹1,700.50', { useInnerText: true });

  await open(page, 'Settings');
  await goHome(page);
  await showBalance();
  await expect(card.locator('.amount')).toHaveText('₹1,710.50', { useInnerText: true });
});

test('accounts in two currencies are summed and opened apart', async ({ openApp }) => {
  const page = await openApp({ users: '20000003:Farah' });
  await logIn(page);
  await page.locator('#landing_savings_row_main_div .swiper').press('ArrowRight');
  const card = page.locator('#landing_savings_row_main_div .swiper-slide-active');
  await card.getByRole('button', { name: 'Show the balance' }).tap();
  await expect(card.locator('.amount')).toHaveText('$1,250.00', { useInnerText: true });
  await card.getByRole('button', { name: 'View details' }).tap();
  await onScreen(page, 'MyAccounts');
  await expect(page.locator('#myAccounts_main_div')).toContainText('50100022446688');
  await expect(page.locator('#statementEntries .amount').first()).toHaveText('$4.50');
  await tap(page, 'Statement');
  await onScreen(page, 'Epassbook');
  await expect(page.locator('#acc_savingss_row .swiper-slide-active')).toContainText('50100022446688');
  await tap(page, 'View');
  await expect(page.locator('#moneyIn')).toContainText('$');
  // The customer's only deposit is in dollars.
  await openGroup(page, 'Fixed Deposits');
  await onScreen(page, 'MyAccounts');
  await expect(page.locator('#myAccounts_main_div')).toContainText('50400022446677/1');
  await open(page, 'Accounts');
  // The totals stand side by side, each in its own currency, and are not added up.
  await expect(page.getByText(/^₹\s42,000.00, \$\s1,250.00$/)).toBeVisible();
  await page.getByRole('button', { name: 'Statement' }).nth(1).tap();
  await expect(page.locator('#statementAccount')).toContainText(/\$\s1,250.00/);
  await tap(page, 'Back');
  await tap(page, /50100022446688/);
  await expect(page.locator('#accountRows')).toContainText(/Available balance\$\s1,250.00/);
});

test('a customer without deposits can open each kind from the dashboard', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  // Removes the fourth and fifth accounts. This has to happen before the login, which loads the
  // balances.
  desk.bank.phone(testId).ledger.splice(3, 2);
  await logIn(page);
  const cards = page.locator('#landing_savings_row_main_div');
  // Places count from zero. The loans at place 2 are checked after the loop, since they open
  // accounts and not an offer.
  for (const [place, kind, screen] of [
    [1, 'fixed', 'OpenFD'],
    [3, 'recurring', 'OpenRD'],
  ] as const) {
    await cards.locator('.swiper-pagination-bullet').nth(place).tap();
    await tap(page, `Open a ${kind} deposit`);
    await onScreen(page, screen);
    await goHome(page);
  }
  await cards.locator('.swiper-pagination-bullet').nth(2).tap();
  await cards.locator('.swiper-slide-active').getByRole('button', { name: 'View details' }).tap();
  await onScreen(page, 'MyAccounts');
  await expect(page.locator('#myAccounts_main_div')).toContainText('50500044332211');
});

/*
 * Follows accounts through their cards, transactions, details, receipts and statements while the
 * bank's data changes underneath. Tests change the ledger of their own phone and then have the app
 * fetch the accounts again, or hold an answer back to control which one arrives first. Ledger
 * amounts are in hundredths, so 7700 is shown as 77.00. Small helpers turn the cards and go back,
 * and the checks after them wait until the screen has caught up. One test needs no page and covers
 * the wording of days.
 */
import type { Page, Route } from '@playwright/test';
import { writeDate } from '../../src/runtime/formats/dates.ts';
import { dayText } from '../../src/runtime/formats/days.ts';
import { credit, openAccount } from '../../standin/bank/ledger.ts';
import { demoUser, expect, holdAnswer, requestsTo, test } from '../desk.ts';
import {
  atHome,
  enterDay,
  isAnswered,
  isReady,
  logIn,
  message,
  onScreen,
  openGroup,
  seeTitle,
  tap,
  tick,
  turnTo,
} from '../hands.ts';

/**
 * A locator is looked up anew at each use, so after a turn the same call finds the card that is
 * active then.
 */
const card = (page: Page) => page.locator('#myAccounts_main_div .swiper-slide-active');
/**
 * Titles in hidden rows are left out, so a count or a first entry refers to what the customer
 * sees.
 */
const entries = (page: Page) => page.locator('#statementEntries .list-row-title:visible');

/**
 * This logs in as well, so a test must not do so before. It ends with the first account's card in
 * view.
 */
async function openAccounts(page: Page): Promise<void> {
  await logIn(page);
  await page.getByRole('button', { name: 'View details' }).first().tap();
  await expect(card(page)).toContainText('50100012345678');
}

/**
 * The key press doesn't wait for the new card. Callers that depend on it check the card or its
 * entries next.
 */
async function turnCard(page: Page, key: 'ArrowLeft' | 'ArrowRight'): Promise<void> {
  await page.locator('#myAccounts_main_div .swiper').press(key);
}

/**
 * The wait comes first so that the tap goes to the screen that has finished loading, not to the
 * one before it.
 */
async function goBack(page: Page): Promise<void> {
  await isReady(page);
  await page.getByRole('button', { name: 'Back' }).tap();
}

/**
 * Counts back in steps of 24 hours from the present moment: on 31-Jan-2026, dayBefore(30) gives
 * 01-Jan-2026.
 */
const dayBefore = (days: number) => writeDate(new Date(Date.now() - days * 86_400_000), 'dd-MMM-yyyy');

test('a day reads as people say it', () => {
  // The clock is fixed at 9 o'clock on 1 January 2026, as months count from 0. Yesterday therefore
  // lies in another year, which a comparison of day numbers alone would miss.
  const now = new Date(2026, 0, 1, 9);
  // Three notations are read, and a time of day is ignored. In 05/09/2026 the day comes first, and
  // the year is dropped because it is the current one, while 2025 stays. Text that is no date
  // comes back unchanged.
  const cases = [
    ['01-Jan-2026', 'Today'],
    ['31-Dec-2025', 'Yesterday'],
    ['2025-12-30 23:59:59', '30 Dec 2025'],
    ['05/09/2026', '5 Sep'],
    ['soon', 'soon'],
  ];
  for (const [text, shown] of cases) expect(dayText(text, now)).toBe(shown);
});

test('each account has its own transactions, even after a look at its details', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await openAccounts(page);
  await expect(entries(page).first()).toHaveText('UPI to Sagar Stores');
  const looks = page.locator('#statementEntries [data-look]');
  await expect(looks.first()).toHaveAttribute('data-look', 'out');
  await expect(looks.nth(3)).toHaveAttribute('data-look', 'in');

  await turnCard(page, 'ArrowRight');
  // A list of texts must match in number as well as in order, so an entry left over from the first
  // account would fail here.
  await expect(entries(page)).toHaveText(['Interest for the quarter', 'Transfer from 50100012345678']);
  await page.getByRole('button', { name: 'Transfer from' }).tap();
  // Nothing in it takes the focus, so it is said when the sheet opens.
  await expect(page.locator('#entrySheet')).toHaveAccessibleDescription(/^Money in\s*₹\s300.00/);
  // This is the balance right after the transfer. The interest listed above it came later and
  // isn't part of it.
  await expect(page.locator('#entryRows')).toHaveText(/Balance after₹\s496.00$/);
  await page.locator('#entrySheet').getByRole('button', { name: 'Close' }).tap();

  await card(page).tap();
  await expect(page.locator('#accountRows')).toContainText('50100087654321');
  // The way back from the details must return to the second card with its own entries, not to the
  // first card.
  await goBack(page);
  await expect(card(page)).toContainText('50100087654321');
  await expect(entries(page).first()).toHaveText('Interest for the quarter');
  await turnCard(page, 'ArrowLeft');
  await expect(entries(page).first()).toHaveText('UPI to Sagar Stores');
  await goBack(page);
  await atHome(page);
});

test('a late answer is shown for the selected card; a lost one can be requested again', async ({
  desk,
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  // The hold and the fault are both set before the cards open, so they catch the first request for
  // transactions.
  const answer = await holdAnswer(page, 'MiniStatement');
  const phoneId = await page.evaluate(() => fernlight.plugin.deviceId());
  desk.bank.orderFault(phoneId, 'MiniStatement', { code: 'REX_0' });
  await openAccounts(page);
  // The card is turned while that request is held. When its failure arrives, the offer to try
  // again has to serve the card now selected, as the interest entry shows.
  await turnCard(page, 'ArrowRight');
  await expect(page.getByRole('status', { name: 'Loading transactions' })).toBeVisible();
  answer();
  await page.getByRole('button', { name: 'Try again' }).tap();
  await expect(entries(page).first()).toHaveText('Interest for the quarter');

  // The bank has answered this request before a refund, and the next one after it.
  let arrive = () => {};
  const isLate = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  // The order inside is the point. The bank answers first, then the refund is booked, then a
  // second request starts and can see it. The first answer is handed over last, although it is the
  // older one.
  const hold = async (route: Route) => {
    const response = await route.fetch();
    credit(desk.bank.phone(phoneId).ledger, '50100087654321', 500, 'Refund');
    await page.evaluate(() => fernlight.app.callGetMiniStatement());
    await isLate;
    await route.fulfill({ response });
  };
  // With times set to 1, the second request goes straight to the bank. Without it, that request
  // would enter the handler as well, book another refund and start yet another request.
  await page.route('**/middleware', hold, { times: 1 });
  await page.evaluate(() => fernlight.app.callGetMiniStatement());
  await expect(entries(page).first()).toHaveText('Refund');
  arrive();
  // The outdated answer must have arrived before the cards are turned; otherwise the check for the
  // refund would prove nothing about it.
  await isAnswered(page);
  await turnCard(page, 'ArrowLeft');
  await expect(entries(page).first()).toHaveText('UPI to Sagar Stores');
  await turnCard(page, 'ArrowRight');
  await expect(entries(page).first()).toHaveText('Refund');

  // A payment is answered while a request from before it is still under way.
  const release = await holdAnswer(page, 'MiniStatement');
  // The request is started before the change is noted, within one call, so its answer predates the
  // change. It must not be shown as current, and the customer is offered another try. The module
  // comes from the page's loader so that the app's own instance is told.
  await page.evaluate(() => {
    const path = './src/shell/requests/records.ts';
    const { noteChanges } = loader.modules[path] as typeof import('../../src/shell/requests/records.ts');
    fernlight.app.callGetMiniStatement();
    noteChanges(['accounts']);
  });
  release();
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
});

test('a fixed deposit offers its receipt if the bank has one', async ({ desk, openApp }, { testId }) => {
  const second = openAccount('TD', '50400099887766/2', 'Fixed Deposit', 1000_00);
  // The second deposit is added before the login, so it is there when the app first fetches the
  // accounts.
  desk.bank.phone(testId).ledger.push(second);
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const phoneId = await page.evaluate(() => fernlight.plugin.deviceId());
  const receipt = page.getByRole('button', { name: 'Receipt' });
  const open = () => openGroup(page, 'Fixed Deposits');
  // As long as no answer has said that there is a receipt, the button stays hidden.
  desk.bank.orderFault(phoneId, 'DownloadTDEreceipt', 'unreachable');
  await open();
  await expect(card(page)).toContainText('50400099887766/1');
  await expect(receipt).toBeHidden();

  const Account = '50400099887766/1';
  // One deposit can have several rows. For the first one, the request below must use 12: the last
  // row marked Y, neither the earlier 11 nor the 13 marked N.
  const response = [
    { Account, isTDEreceiptAvail: 'Y', ProductCode: '11' },
    { Account, isTDEreceiptAvail: 'Y', ProductCode: '12' },
    { Account, isTDEreceiptAvail: 'N', ProductCode: '13' },
    { Account: second.number, isTDEreceiptAvail: 'Y', ProductCode: '21' },
  ];
  // The first round delivers the list and the second loses it. The button has to remain in the
  // second, so a failed request may not erase what was learned before. Going home in between makes
  // the group open afresh.
  for (const answer of [{ body: { statusCode: '0', response } }, 'unreachable'] as const) {
    await page.evaluate(() => fernlight.app.goHome());
    await atHome(page);
    desk.bank.orderFault(phoneId, 'DownloadTDEreceipt', answer);
    await open();
    await expect(receipt).toBeVisible();
  }
  // Recording starts after the questions about availability, which use the same service, so the
  // list holds just the two downloads.
  const asked = requestsTo(page, 'DownloadTDEreceipt');
  // The wait for the download is set up before the tap, since the event could otherwise pass
  // unnoticed.
  const file = page.waitForEvent('download');
  await receipt.tap();
  expect((await file).suggestedFilename()).toMatch(/^Receipt.*\.pdf$/);
  await turnTo(page, 'myAccounts_main_div', second.number);
  await tap(page, 'Receipt');
  // The second tap doesn't wait for its request, so the list is polled until both have been sent.
  await expect
    .poll(() => asked)
    .toMatchObject([
      { TDEreceipt: { TDAccntNum: Account, TDProdCode: '12' } },
      { TDEreceipt: { TDAccntNum: second.number, TDProdCode: '21' } },
    ]);
});

test('a closed account leaves the selected one selected, and the last of its kind leaves no transactions', async ({
  desk,
  openApp,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await openAccounts(page);
  const { ledger } = desk.bank.phone(testId);
  // Removing an entry shifts the places of those after it. The deposit is therefore looked up by
  // its kind later on, not by a fixed place.
  const close = async (place: number) => {
    ledger.splice(place, 1);
    await page.evaluate(() => fernlight.app.common.getCust360AccountList());
  };
  await turnCard(page, 'ArrowRight');
  await expect(card(page)).toContainText('50100087654321');
  // The selected account moves from the second place to the first. The selection has to follow the
  // account number; keeping the place would select a different account.
  await close(0);
  await expect(page.locator('#myAccounts_main_div .swiper-slide')).toHaveCount(2);
  await expect(card(page)).toContainText('50100087654321');

  // The transactions are held back so that their answer arrives after the deposit they belong to
  // has gone.
  const answer = await holdAnswer(page, 'MiniStatement');
  await openGroup(page, 'Fixed Deposits');
  await expect(card(page)).toContainText('50400099887766/1');
  await close(ledger.findIndex(({ kind }) => kind === 'TD'));
  await expect(page.getByText('No account of this type')).toBeVisible();
  answer();
  // With no call outstanding, the late answer has been dealt with. The check for a message would
  // pass too early without this wait.
  await expect.poll(() => page.evaluate(() => fernlight.server.serverCallCounter)).toBe(0);
  await expect(message(page)).toBeHidden();
  // The customer still has a deposit of the other kind.
  await openGroup(page, 'Recurring Deposits');
  await expect(card(page)).toContainText('50300055667788/1');
});

test('the list of all accounts opens the statement of the tapped one, both with the latest balance', async ({
  desk,
  openApp,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  // Place 1 is the second savings account. The bank's figure changes first and the app then
  // fetches the list, as it wouldn't learn of the change otherwise.
  const setBalance = async (balance: number) => {
    desk.bank.phone(testId).ledger[1].balance = balance;
    await page.evaluate(() => fernlight.app.common.getCust360AccountList());
  };
  await page.evaluate(() => fernlight.util.launchScreen('Accounts', 9));
  const savings = page.locator('#SAAccounts_section');
  await expect(savings).toContainText('Total Balance ₹ 1,500.50, Total Accounts - 2');
  await setBalance(7700);
  // The two accounts start with 1,000.00 and 500.50. After the second drops to 77.00, the total is
  // 1,077.00.
  await expect(savings).toContainText('Total Balance ₹ 1,077.00');
  await savings.getByRole('button', { name: 'Statement' }).nth(1).tap();
  await expect(page.locator('#statementAccount')).toContainText('50100087654321');
  await expect(page.locator('#statementAccount')).toContainText('₹ 77.00');
  // The statement is open during this change, so its heading has to update in place.
  await setBalance(7800);
  await expect(page.locator('#statementAccount')).toContainText('₹ 78.00');
  await expect(entries(page).first()).toHaveText('Interest for the quarter');
  await goBack(page);
  await page.getByRole('button', { name: '50200011223344' }).tap();
  await expect(page.locator('#accountRows')).toHaveText(
    /Available balance₹\s200.00Withdrawable balance₹\s180.00BranchBengaluru, MG RoadIFSCMAVR0000123$/,
  );
  await goBack(page);
  await savings.getByRole('button', { name: '50100087654321' }).tap();
  await expect(page.locator('#accountRows')).toContainText(/50100087654321.*₹\s78.00/);
  await goBack(page);
  await page.locator('#RDAccounts_section').getByRole('button', { name: 'Statement' }).tap();
  await onScreen(page, 'MiniStatement');
  await expect(entries(page).first()).toHaveText('Instalment 6 of 24');
  // A link leads to the details of another account. The way back leads to the same statement.
  credit(desk.bank.phone(testId).ledger, '50100012345678', 10_00, 'Gift');
  // The gift of 10.00 raises the first account from 1,000.00 to 1,010.00, which shows that opening
  // the cards fetches the balance again.
  await page.evaluate(() => fernlight.app.launchAccounts());
  await expect(card(page)).toContainText('1,010.00');
  await tap(page, 'Details');
  await expect(page.locator('#accountRows')).toContainText('50100012345678');
  await goBack(page);
  await onScreen(page, 'MyAccounts');
  // The statement reached from the list belongs to the recurring deposit. It has to keep that
  // account although the details of another one were opened on top of it.
  await goBack(page);
  await expect(page.locator('#statementAccount')).toContainText('50300055667788/1');
  await goBack(page);
  await expect(savings).toBeVisible();
});

test('a deposit is closed from its card', async ({ desk, openApp }, { testId }) => {
  const second = openAccount('TD', '50400099887766/2', 'Fixed Deposit', 1000_00);
  desk.bank.phone(testId).ledger.push(second);
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await openGroup(page, 'Fixed Deposits');
  // The second deposit is used because the first one would also appear if the card's account
  // weren't passed on.
  await turnTo(page, 'myAccounts_main_div', second.number);
  await tap(page, 'Close');
  await onScreen(page, 'FD_Redemption');
  await expect(page.locator('.pt-page-current .swiper-slide-active').first()).toContainText(second.number);
  await openGroup(page, 'Recurring Deposits');
  // Both kinds of deposit use the same screen, so the title confirms the change before the button
  // is tapped.
  await seeTitle(page, 'Recurring deposits');
  await tap(page, 'Statement');
  await onScreen(page, 'Epassbook');
  await expect(page.locator('#acc_savingss_row .swiper-slide-active')).toContainText('50300055667788/1');
  await goBack(page);
  await onScreen(page, 'MyAccounts');
  await tap(page, 'Close');
  await onScreen(page, 'RD_Redemption');
});

test('a customer with only a loan finds it among all accounts, with its latest balance', async ({
  desk,
  openApp,
}, { testId }) => {
  const page = await openApp({ users: '20000001:Kavya' });
  await logIn(page);
  // The balance changes after the login, so 77.00 appears only if opening the accounts fetches it
  // anew.
  desk.bank.phone(testId).ledger[0].balance = 7700;
  await page.evaluate(() => fernlight.app.launchAccounts());
  await onScreen(page, 'Accounts');
  await expect(page.locator('#LoanAccounts_balance')).toHaveText(/^₹\s77.00$/);
  await tap(page, 'Statement');
  await onScreen(page, 'LoanStatement');
  await goBack(page);
  await tap(page, /50500044332211/);
  await onScreen(page, 'LoanAccountDetails');
});

test('a customer who returns from a statement finds the form as they left it', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await openAccounts(page);
  await turnCard(page, 'ArrowRight');
  await tap(page, 'Statement');
  await onScreen(page, 'Epassbook');
  await tick(page.getByRole('radio', { name: 'Other dates' }));
  // 45 days differs from the usual 30, so a form that had been reset would be noticed on the way
  // back.
  const from = dayBefore(45);
  await enterDay(page, 'FromDate', from);
  await tick(page.getByRole('radio', { name: 'Money out' }));
  await tap(page, 'View');
  await onScreen(page, 'EpassbookView');
  await goBack(page);
  await onScreen(page, 'Epassbook');
  await expect(page.locator('#acc_savingss_row .swiper-slide-active')).toContainText('50100087654321');
  await expect(page.getByLabel('From', { exact: true })).toHaveValue(from);
  await expect(page.getByRole('radio', { name: 'Money out' })).toBeChecked();
  // The next visit starts with an empty form.
  await goBack(page);
  // Leaving the form for the cards ends the visit. The choices are kept just for the return from
  // the statement itself.
  await onScreen(page, 'MyAccounts');
  await tap(page, 'Statement');
  await onScreen(page, 'Epassbook');
  await expect(page.getByRole('radio', { name: '30 days' })).toBeChecked();
  await expect(page.getByLabel('From', { exact: true })).toHaveValue(dayBefore(30));
});
